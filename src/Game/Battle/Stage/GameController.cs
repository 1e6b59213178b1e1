namespace Game;

/// <summary>
/// A fight in a scene of its own: plays the document that waits in the storage, and leads back to the main scene. The player
/// only watches; what the server has told is shown as it is, whatever the kind of the fight.
/// </summary>
public class GameController : BattleInteractive
{
    /// <summary>A document for a scene that always shows the same fight.</summary>
    public string defaultTimeline = "";

    public SelectableButton buttonPause = null!;

    /// <summary>In any other scene there is none.</summary>
    public static GameController? Instance { get; private set; }

    public static void Leave() => _ = Scenes.Load("MainScene");

    /// <summary>Begins the fight that waits. Without one there is nothing to do here.</summary>
    public void Play()
    {
        var document = LocalStorageController.getBattleData();
        LocalStorageController.setBattleData("");
        if (SetDataBuffer(document)) return;
        Log.Error("no fight waits for its scene");
        Leave();
    }

    public void togglePause()
    {
        buttonPause.selected = !buttonPause.selected;
        Pause(PauseReasons.Wanted, buttonPause.selected);
    }

    protected override string GetMode(BattleData document) => document.timeline is { Count: > 0 } ? "normal" : base.GetMode(document);

    protected override void OnCreate()
    {
        base.OnCreate();
        Instance = this;
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
        base.OnDestroy();
    }

    protected override void OnStart()
    {
        if (defaultTimeline.Length > 0) LocalStorageController.setBattleData(defaultTimeline);
        // Other screens lie over the fight as they do over the main screen.
        PopupManager.Instance.OpenFromScena(PopupType.MAIN, Node.Get<Popup>());
        Play();
    }
}
