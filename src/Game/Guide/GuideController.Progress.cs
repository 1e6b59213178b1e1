namespace Game;

/// <summary>What the player has been through: kept on the device, and on the server for other devices.</summary>
public partial class GuideController
{
    /// <summary>Older games numbered the sequences differently, and not always one by one.</summary>
    private const string OldIds =
        "1:1,4:10,14:20,17:30,100:40,23:50,25:60,26:70,27:80,30:90,31:100,33:110,34:120,36:130,37:140,39:150,40:160,42:170,"
        + "43:180,45:190,50:200,52:210,53:220,54:230,200:240,210:240,220:250,230:260,300:270,301:280,302:290,304:300,305:310,"
        + "306:320,307:330,310:340,314:350,340:360,343:370,344:380,345:390,399:400,403:410,407:420,408:430,411:440,412:450,"
        + "414:460,430:470,432:480,433:490,435:500,437:510,450:520,545:530,550:530,560:540,561:550,562:560,580:570,571:580,"
        + "574:590,577:600,600:610,601:620,602:630,603:640,604:650,605:660,606:670,607:680,620:690,625:700,627:710,630:720,"
        + "635:730,650:740,660:750,665:760,670:770,680:780,685:790,690:800,695:810,320:820";

    private const string Done = "Guide_SequenceDone";
    private const string Changed = "Guide_Changed";

    /// <summary>The server has been asked what is done. Until it answers, nobody is taken for a beginner.</summary>
    private bool isAsking;

    /// <summary>The progress that is under way to the server.</summary>
    private string sent = "";

    private static SettingsStore Settings => LocalStorageController.settings;

    private static SettingsStore Session => LocalStorageController.session;

    private static int CurrentId { get => Settings.GetInt("Guide_CurrentId"); set => Settings.Set("Guide_CurrentId", value); }

    private static int CurrentSeqId { get => Session.GetInt("Guide_CurrentSeqId"); set => Session.Set("Guide_CurrentSeqId", value); }

    private static int NextSeqId { get => Session.GetInt("Guide_NextSeqId"); set => Session.Set("Guide_NextSeqId", value); }

    private static string[] DoneIds => Settings.GetText(Done).Split(',', StringSplitOptions.RemoveEmptyEntries);

    public bool isGuideDone(SettingsGuideItem item) => DoneIds.Contains(item.id.ToString());

    public void setSequenceDone(int id)
    {
        LeaveSequence();
        stepsDone.Clear();
        Keep(DoneIds.Append(id.ToString()), changed: true);
    }

    /// <summary>The variant of the guide that this player gets.</summary>
    public void setGuideScenarioIdx(int idx)
    {
        Log.Info($"Intro scenario: {idx}");
        Settings.Set("Guide_ScenarioIdx", idx);
        AppSettings.mergeIntroData(idx);
    }

    /// <summary>Asks the server where nothing is known here, or another player has logged in.</summary>
    public void getGuideProgress()
    {
        if (Session.GetInt("new_my_id") > 0)
        {
            // What the last player has done doesn't count for this one.
            Keep([], changed: false);
        }
        else if (DoneIds.Length == 0)
        {
            var pairs = OldIds.Split(',');
            Keep(Settings.GetText("Guide_Done").Split(',').SelectMany(id => pairs.Where(pair => pair.StartsWith(id + ":"))).Select(pair => pair.Split(':')[1]), changed: true);
        }
        if (DoneIds.Length > 0)
        {
            saveGuideProgress();
            return;
        }
        isAsking = true;
        NetworkController.Instance?.DoBackgroundRequest("getGuide", "main/get_intro", new() { ["new"] = "1" });
    }

    public void updateGuideProgress(string doneIds)
    {
        isAsking = false;
        // From now on the player on the device is the one that the server knows.
        Session.Set("new_my_id", 0);
        var known = doneIds.Split(',', StringSplitOptions.RemoveEmptyEntries);
        // Something may have been finished since the question.
        var news = DoneIds.Except(known).ToList();
        Keep(known.Concat(news), changed: news.Count > 0);
        if (Screens.GetPopup(PopupType.MAIN) is MainPopup { Node.IsShown: true } main) main.checkGuide();
    }

    public void saveGuideProgress()
    {
        if (Settings.GetInt(Changed) == 0 || DoneIds.Length == 0) return;
        sent = Settings.GetText(Done);
        NetworkController.Instance?.DoBackgroundRequest("setGuide", "main/set_intro", new() { ["new"] = "1", ["value"] = sent });
    }

    /// <summary>Everything from the beginning, for a new hero.</summary>
    public void clearGuide()
    {
        inGame = isAsking = false;
        performer = null;
        stepsDone.Clear();
        givenUp.Clear();
        CurrentSeqId = 0;
        foreach (var key in new[] { Done, "Guide_CurrentId", "Guide_BreakSeqId", Changed }) Settings.Delete(key);
        Settings.Flush();
    }

    protected override void OnPause(bool paused) => saveGuideProgress();

    /// <summary>The server has the progress. More may have been done while it was under way.</summary>
    private void OnSent()
    {
        if (sent == Settings.GetText(Done)) Keep(DoneIds, changed: false);
    }

    private static void LeaveSequence()
    {
        (CurrentId, NextSeqId) = (0, 0);
        Settings.Set("Guide_BreakSeqId", 0);
    }

    private static void Keep(IEnumerable<string> ids, bool changed)
    {
        Settings.Set(Done, string.Join(',', ids));
        Settings.Set(Changed, changed ? 1 : 0);
        Settings.Flush();
    }
}
