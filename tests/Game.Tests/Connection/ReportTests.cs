namespace Game.Tests;

public class ReportTests : ConnectionTest
{
    private const string Path = "//main/crash_report";

    private readonly LogOutputHandler reports;

    public ReportTests() => reports = LogOutputHandler.Instance;

    private string Sent => Server.Requests.Last(asked => asked.StartsWith(Path));

    [Fact]
    public void A_crash_is_reported_with_the_lines_before_it()
    {
        LocalStorageController.settings.Set("my_id", 57);
        for (var i = 1; i <= 7; i++)
            Log.Info($"line {i}");
        Log.Exception(new InvalidOperationException("broken"));
        Until(() => Server.Count(Path) == 1);
        var lines = string.Concat(Enumerable.Range(3, 5).Select(i => $"Log\nline {i}\n\n\n"));
        Assert.StartsWith(Path + " id=57&version=1.01 (", Sent);
        Assert.EndsWith($"&text={lines}Exception\nInvalidOperationException: broken\n", Sent);
    }

    [Theory]
    [InlineData("<html>")]
    [InlineData("{}")]
    public void Errors_in_reports_or_in_every_frame_are_not_reported_endlessly(string answer)
    {
        Server.Answer(Path, answer);
        using var log = new LogLines();
        var failures = 0;
        EventManager.StartListening("onDataReceived", _ => throw new FormatException($"failure {failures++}"));
        for (var i = 0; i < 5; i++)
            Log.Exception(new InvalidOperationException("in each frame"));
        Until(() => log.Answers == 1);
        Log.Exception(new InvalidOperationException("another"));
        Until(() => log.Answers == 2);
        Frames(5);
        Assert.Equal(2, Server.Count(Path));
    }

    [Fact]
    public void A_step_that_takes_too_long_is_reported_with_all_lines_since_it_began()
    {
        reports.startOnHangupLogs("LoadingConfigs", 120);
        Frames(1, 119);
        reports.stopOnHangupLogs();
        Frames(1, 10);
        Assert.Empty(Server.Requests);

        reports.startOnHangupLogs("LoadingAssetBundles", 120);
        for (var i = 0; i < 10; i++)
            Log.Info($"bundle {i}");
        Frames(1, 121);
        Until(() => Server.Count(Path) == 1);
        Assert.Contains("&text=LoadingAssetBundles\n\n\n\nLog\nbundle 0", Sent);
        Assert.Contains("bundle 9", Sent);
        Assert.Matches("id=[0-9a-f]{32}&", Sent);
    }
}
