namespace Game.Tests;

public sealed class DeviceIdTests : IDisposable
{
    private const string Mine = "0123456789abcdef";

    private readonly GameFiles files = new();

    private string File => Path.Combine(files.Path, "device_id");

    public void Dispose() => files.Dispose();

    [Theory]
    [InlineData("mine", "mine")]
    [InlineData("mine\r\n", "mine")]
    [InlineData("", null)]
    [InlineData(null, null)]
    [InlineData("\0\0\0\0", null)]
    public void A_player_keeps_his_id(string? written, string? id)
    {
        if (written != null)
            System.IO.File.WriteAllText(File, written);
        var used = DeviceId.Get();
        Assert.Equal(id ?? used, used);
        Assert.Matches("^[0-9a-z]+$", used);
        Assert.Equal(used, DeviceId.Get());
        Assert.Null(DeviceId.Loss);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("012345")]
    [InlineData("\0\0\0\0\0\0\0\0")]
    public void The_copy_takes_the_place_of_a_damaged_file(string? damaged)
    {
        System.IO.File.WriteAllText(File, Mine);
        DeviceId.Get();
        if (damaged == null)
            System.IO.File.Delete(File);
        else
            System.IO.File.WriteAllText(File, damaged);
        Assert.Equal(Mine, DeviceId.Get());
        System.IO.File.Delete(File + ".copy");
        Assert.Equal(Mine, DeviceId.Get());
    }

    [Fact]
    public void Another_players_file_takes_the_place_of_the_copy()
    {
        DeviceId.Get();
        System.IO.File.WriteAllText(File, Mine);
        Assert.Equal(Mine, DeviceId.Get());
        System.IO.File.Delete(File);
        Assert.Equal(Mine, DeviceId.Get());
    }

    [Fact]
    public void A_file_that_another_program_uses_stays_as_it_is()
    {
        System.IO.File.WriteAllText(File, Mine);
        using (new FileStream(File, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.NotEqual(Mine, DeviceId.Get());
        Assert.Equal(Mine, DeviceId.Get());
    }

    [Theory]
    [InlineData(null)]
    [InlineData("\0\0\0\0")]
    public void A_known_player_is_told_that_his_id_is_lost(string? damaged)
    {
        LocalStorageController.settings.Set("my_id", 7);
        if (damaged != null)
            System.IO.File.WriteAllText(File, damaged);
        DeviceId.Get();
        var file = DeviceId.Loss!.file;
        Assert.Equal(damaged, file == "" ? null : System.IO.File.ReadAllText(file));
    }
}
