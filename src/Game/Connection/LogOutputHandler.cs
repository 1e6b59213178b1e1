using System.Globalization;

namespace Game;

/// <summary>
/// Reports failures of the game to the server: a crash with the last lines of the log, and a step of the start that
/// doesn't end in time with all lines since it began.
/// </summary>
public class LogOutputHandler : DontDestroyMono<LogOutputHandler>
{
    internal const string RequestName = "sendLogData";

    private const int maxRecords = 6;

    private readonly List<string> logs = [];
    private readonly List<string> hangupLogs = [];
    private Steps? hangupCoroutine;
    private string lastCrash = "";

    public static void sendCustomLogToServer(string logText)
    {
        if (logText == "") return;
        var player = LocalStorageController.settings.GetInt("my_id");
        var build = typeof(LogOutputHandler).Assembly.GetName().Version;
        NetworkController.Instance?.DoBackgroundRequest(RequestName, "main/crash_report", new()
        {
            ["id"] = player == 0 ? DeviceId.Get() : player.ToString(CultureInfo.InvariantCulture),
            ["version"] = $"{Const.appVersion} ({build})",
            ["text"] = logText,
        });
    }

    /// <summary>Sends the lines of the watched step, or the last ones.</summary>
    public void sendLogsToServer(bool hLogs) => sendCustomLogToServer(string.Join("\n\n", hLogs ? hangupLogs : logs));

    /// <summary>Expects <see cref="stopOnHangupLogs"/> within this many seconds. There is one such watch at a time.</summary>
    public void startOnHangupLogs(string popupName, float waitTime)
    {
        stopOnHangupLogs();
        hangupLogs.Add(popupName + "\n\n");
        hangupCoroutine = Run(async steps =>
        {
            await steps.RealSeconds(waitTime);
            sendLogsToServer(true);
            stopOnHangupLogs();
        });
    }

    public void stopOnHangupLogs()
    {
        hangupCoroutine?.Stop();
        hangupCoroutine = null;
        hangupLogs.Clear();
    }

    protected override void OnEnable() => Log.Written += HandleLog;

    protected override void OnDisable() => Log.Written -= HandleLog;

    private void HandleLog(LogKind type, string logString, string stackTrace)
    {
        // A server in the same process writes to the same log.
        if (SynchronizationContext.Current is not MainThread) return;

        var record = $"{type}\n{logString}\n{stackTrace}";
        logs.Add(record);
        if (logs.Count > maxRecords) logs.RemoveAt(0);
        if (hangupCoroutine != null) hangupLogs.Add(record);

        // What fails over the answer to a report, or again in each frame, must not be reported without end.
        if (type != LogKind.Exception || NetworkController.AnswerInHand == RequestName || record == lastCrash) return;
        lastCrash = record;
        sendLogsToServer(false);
    }
}
