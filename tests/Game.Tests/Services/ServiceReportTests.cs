namespace Game.Tests;

public sealed class ServiceReportTests : IDisposable
{
    private readonly GameFiles files = new();

    public ServiceReportTests() => Reports.Sink = new EventLog(LocalStorageController.folder, "events.log").Write;

    private string Text => LocalStorageController.loadStringFromFile("events.log");

    public void Dispose()
    {
        Reports.Sink = null;
        Const.is_dev = false;
        files.Dispose();
    }

    [Fact]
    public void Each_event_is_written_as_a_line_except_in_development()
    {
        Const.is_dev = true;
        StatMyTracker.LoginEvent("1");
        Const.is_dev = false;
        StatDevToDev.LevelUpEvent(3, new() { ["Coins"] = 50 });
        StatDevToDev.CustomEvent("Выбор персонажа", "Start");

        var lines = Text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => Json.ReadTree(line)!).ToList();
        Assert.Equal(["level up", "Выбор персонажа"], lines.Select(line => (string)line["name"]!));
        Assert.Equal(50, (int)lines[0]["values"]!["earned"]!["Coins"]!);
    }

    [Fact]
    public void The_log_has_a_limited_size_and_keeps_the_latest_events()
    {
        for (var i = 0; i < 70; i++)
            StatMyTracker.CustomEvent("popup_open", $"{i} {new string('x', 10_000)}");
        Assert.Contains("\"69 ", Text);
        Assert.InRange(Directory.GetFiles(files.Path, "events*").Sum(file => new FileInfo(file).Length), 270_000, 600_000);
    }
}
