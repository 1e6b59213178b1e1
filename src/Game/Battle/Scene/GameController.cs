using Engine.Bodies;

namespace Game;

/// <summary>
/// A fight in a scene of its own: plays the document that waits in the storage, and leads back to the main scene. The player
/// only watches; what the server has told is shown as it is, whatever the kind of the fight. In an "intro" the hero falls,
/// and a third fighter ends what he has begun.
/// </summary>
public class GameController : BattleInteractive
{
    /// <summary>How far behind the hero somebody isn't seen.</summary>
    private const float OffscreenDistance = 800;

    /// <summary>A document for a scene that always shows the same fight.</summary>
    public string defaultTimeline = "";

    public SelectableButton buttonPause = null!;

    /// <summary>In any other scene there is none.</summary>
    public static GameController? Instance { get; private set; }

    /// <summary>Waits outside until the hero of an intro falls.</summary>
    private PlayerController? friend;

    private bool IsIntro => battleData is { gameType: "intro", players.Count: > 2 };

    public static void Leave()
    {
        Instance?.EndPauses();
        _ = Scenes.Load("MainScene");
    }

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
        Pause(PauseReasons.PauseButton, buttonPause.selected);
    }

    protected override string GetMode(BattleData document) => document.timeline is { Count: > 0 } ? "normal" : base.GetMode(document);

    protected override void SetUpFighters()
    {
        if (IsIntro)
        {
            var profile = AppData.profileData.profile;
            (battleData.players![0].name, battleData.players[0].skin) = (profile.nick, profile.skin);
            friend = new Node("Player_3", playersContainer) { X = -OffscreenDistance }.Add(new Body()).Node.Add<PlayerController>();
            friend.hintsContainer = hintsContainer;
            friend.SetPlayerParamsTask(battleData.players[2], "intro");
            friend.setTarget(playerController_2);
            // Only now: who isn't seen can't be photographed for the bar either.
            friend.Node.Active = false;
        }
        base.SetUpFighters();
    }

    /// <summary>Who falls in an intro is followed by the next scene, not by a result.</summary>
    protected override bool IsDeadly(BattleStep step) => !IsIntro && base.IsDeadly(step);

    protected override bool TryReplaceHero()
    {
        if (friend is not { } next || playerController_1.hp > 0) return false;
        var (fallen, middle) = (playerController_1, Middle);
        fallen.doDie();
        (fallen.Node.Name, next.Node.Name) = ("Player_dead", fallen.Node.Name);
        foreach (var bar in Node.AllBelow<PlayerBar>().Where(bar => bar.unit == fallen)) bar.unit = next;
        (playerController_1, friend) = (next, null);
        next.Node.X = fallen.Node.X - OffscreenDistance;
        next.Node.Active = true;
        playerController_2.setTarget(next);
        next.hpInit();
        next.walkToAttackDistance(Config.getAttackDistance("start"));
        // The camera glides over to the two.
        focus += middle - Middle;
        return true;
    }

    protected override void showBattleDonePopup(bool win)
    {
        if (IsIntro) Leave();
        else base.showBattleDonePopup(win);
    }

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
