namespace LocalServer.Tests;

/// <summary>The server may end at any moment: what it has answered is kept.</summary>
public class CrashTests : ServerTest
{
    private string File => Directory.GetFiles(Folder, "player_*.json").Single();

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(1000)]
    public async Task An_end_in_the_middle_of_a_write_loses_nothing(int written)
    {
        var me = await LogIn();
        await me.Try("main/change_nick", ("nick", "Before"));
        Restart(() => System.IO.File.WriteAllText(File + ".tmp", System.IO.File.ReadAllText(File)[..written]));
        Assert.Equal("Before", (await (await LogIn()).Main()).profile.nick);
        // Between the old file's leaving and the new one's coming.
        Restart(() => System.IO.File.Move(File, File + ".old", overwrite: true));
        me = await LogIn();
        Assert.Equal("Before", (await me.Main()).profile.nick);
        await me.Try("main/change_nick", ("nick", "After"));
        Restart();
        Assert.Equal("After", (await (await LogIn()).Main()).profile.nick);
    }

    [Fact]
    public async Task A_change_that_can_not_be_kept_has_not_happened()
    {
        var me = await LogIn();
        var blocked = Directory.CreateDirectory(File + ".tmp");
        Assert.NotEqual(0, await me.Try("main/change_nick", ("nick", "Nobody")));
        Assert.Equal("Gorvin Hero", (await me.Main()).profile.nick);
        blocked.Delete();
        Assert.Equal(0, await me.Try("main/change_nick", ("nick", "Somebody")));
        Assert.Equal("Somebody", (await me.Main()).profile.nick);
    }

    [Fact]
    public async Task A_player_whose_file_is_in_use_by_another_program_is_not_replaced_by_a_new_one()
    {
        var me = await LogIn();
        await me.Try("main/change_nick", ("nick", "Before"));
        await me.Try("main/change_nick", ("nick", "Now"));
        FileStream? backup = null;
        Restart(() => backup = new FileStream(File, FileMode.Open, FileAccess.ReadWrite, FileShare.None));
        Assert.NotEqual(0, (await Send<ErrorData>("//auth/android", ("auth_id", "mine"))).error);
        backup!.Dispose();
        Assert.Equal("Now", (await (await LogIn()).Main()).profile.nick);
    }

    [Fact]
    public async Task Crash_reports_are_kept_but_never_grow_without_end()
    {
        var me = await LogIn();
        for (var i = 0; i < 40; i++)
            Assert.Equal(0, await me.Try("main/crash_report", ("id", "../x"), ("version", "1.01"), ("text", $"Error {i} " + new string('x', 100_000))));
        var reports = Directory.GetFiles(Folder).Single(file => file.Contains("crash"));
        Assert.Contains("Error 39", System.IO.File.ReadAllText(reports));
        Assert.InRange(new FileInfo(reports).Length, 100_000, 300_000);
    }
}
