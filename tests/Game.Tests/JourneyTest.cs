using System.Globalization;
using Desktop.Tests;
using Engine;
using LocalServer;

namespace Game.Tests;

/// <summary>
/// The whole game from its start, on its own server, without a window: a player taps what he sees by its name, and his game
/// ends and starts again. As much time passes in a frame as in four of a window's.
/// </summary>
public abstract class JourneyTest : PlayTest
{
    private const double Frame = 4 / 60.0;

    /// <summary>Screens that may open by themselves as soon as another one is shown.</summary>
    private static readonly string[] interruptions = ["GUIDE_DIALOG", "GUIDE_ARROW", "OFFER", "OFFER_ONCE"];

    private readonly TapFinder finger = new();
    private LogLines log = new();

    protected JourneyTest()
    {
        Layouts.Use(typeof(Popup).Assembly);
        Scenes.Builder = static name => Layouts.Find("scenes/" + name)?.Create();
    }

    /// <summary>The hero's attack and health as the hero screen has shown them last.</summary>
    protected (int Attack, int Health) HeroStats => (Figure("attack"), Figure("health"));

    /// <summary>The screens that were shown since the start.</summary>
    protected List<string> ShownScreens => [.. LogValues("screen")];

    public override void Dispose()
    {
        Scenes.Builder = static _ => null;
        // Players of higher levels have switched it on for the whole run.
        AssetBundlesController.isUseBandles = false;
        log.Dispose();
        base.Dispose();
    }

    /// <summary>A player who has come some way already starts his game.</summary>
    /// <param name="prepare">Gives him what he has. The professor has nothing left to teach him, unless it is taken from his Guide.</param>
    /// <param name="changes">See <see cref="PlayServer"/>.</param>
    private protected void StartWithPlayer(Action<Player> prepare, params (string File, string Key, string Value)[] changes)
    {
        Serve((player, _) =>
        {
            (player.Skin, player.Guide) = ("gorvin", string.Join(',', AppSettings.introdata.items.Select(static step => step.id).Distinct()));
            prepare(player);
        }, changes);
        LocalStorageController.settings.Set("PrivacyPolicyState", 1);
        LocalStorageController.settings.Flush();
        Start();
    }

    /// <summary>The first start of somebody who has never played, up to his choice of a hero.</summary>
    /// <param name="changes">See <see cref="PlayServer"/>.</param>
    protected void StartAsNewPlayer(params (string File, string Key, string Value)[] changes)
    {
        Serve(null, changes);
        Start();
        Tap("Agree", "ButtonDone");
        Await(PopupType.CHARACTER_CHOOSE);
    }

    /// <summary>Leaves the game by its window, and starts it again.</summary>
    protected void Restart()
    {
        GameLoop.Pause(true);
        LocalStorageController.settings.Flush();
        Start();
    }

    /// <summary>A game that knows only what lies in its folder. One that was running has been killed.</summary>
    protected void Start()
    {
        log.Dispose();
        log = new();
        LocalStorageController.open(Files.Path);
        // It says nothing more to the server.
        Root.Destroy();
        ApplicationPause.GameReset();
    }

    /// <summary>Taps these one after the other, each as soon as it can be.</summary>
    protected void Tap(params string[] names)
    {
        foreach (var name in names)
            Await(name, () =>
            {
                if (TryTap(name)) return true;
                foreach (var interruption in TapFinder.Interruptions) _ = TryTap(interruption);
                return false;
            });
    }

    /// <summary>The same, until the server has answered the last one.</summary>
    protected void TapAndAwaitAnswer(string answer, params string[] names)
    {
        var before = Answers();
        Tap(names);
        Await("answer " + answer, () => Answers() > before);

        int Answers() => log.Lines.Count(line => line.StartsWith($"Log: Received: {answer},"));
    }

    /// <summary>Taps whatever of these can be tapped until a screen comes.</summary>
    protected void TapUntil(PopupType screen, params string[] names) => TapUntil($"{screen}", () => IsNewest(screen), names);

    protected void TapUntil(string what, Func<bool> happened, params string[] names) => Await(what, () =>
    {
        if (happened()) return true;
        foreach (var name in names.Concat(TapFinder.Interruptions)) _ = TryTap(name);
        return false;
    });

    /// <summary>To the main screen, from wherever he is.</summary>
    protected void GoHome() => Await("way back", () =>
    {
        if (PopupManager.Instance.GetPopup(PopupType.MAIN) is { } main && PopupManager.Instance.IsOnTop(main)) return true;
        Keyboard.Press(Key.Escape, false);
        Frames(8, Frame);
        return false;
    });

    /// <summary>Waits until a screen is the newest, apart from what the guide or an offer has opened above it.</summary>
    protected void Await(PopupType screen) => Await($"{screen}", () => IsNewest(screen));

    protected void Await(string what, Func<bool> happened) => Until(happened,
        // The server takes its own time. Meanwhile the player's hardly goes on.
        static () => NetworkController.IsConnected && ScreenLock.Instance?.screenLocker is { Active: true } ? Frame / 100 : Frame,
        () => $"no {what}. What can be tapped:\n{TapFinder.TappableNames}\n{string.Join('\n', log.Lines)}");

    /// <summary>What the hero screen shows of him, which has to be what the server knows.</summary>
    protected (int Attack, int Health) ReadHeroStats()
    {
        // An offer may come first.
        TapUntil(PopupType.CHARACTER, "ButtonHero");
        Frames(10, Frame);
        var figures = SavedPlayer.ToContender(0).Stats.base_vars;
        Assert.Equal(((int)figures.attack, (int)figures.health), HeroStats);
        GoHome();
        return HeroStats;
    }

    /// <summary>One of the hero's stats in percent, as the game has shown it last: "dodge". 0 if it never did.</summary>
    protected float Stat(string name) => float.Parse(LogValues(name).LastOrDefault(static shown => shown.EndsWith('%'), "0").TrimEnd('%'), CultureInfo.InvariantCulture);

    /// <summary>What the log tells behind a word.</summary>
    protected IEnumerable<string> LogValues(string word) => log.Lines.Where(line => line.StartsWith($"Log: {word} ")).Select(line => line[(word.Length + 6)..]);

    /// <summary>For whoever prepares a player: clothes that fit his level, and nothing new for today.</summary>
    private protected static void SetLevelAndGear(Player player, int level, string rarity = "common")
    {
        var row = Misc.expaFormulaRow(level)!;
        (player.Level, player.Experience) = (level, row.nextlev - row.growth / 2);
        player.Items.Clear();
        foreach (var slot in Wardrobe.Slots) player.AddItem(Loot.CreateItem(slot, rarity, level, new Random(1)));
        player.Bonus.TakeAward(NoonClock.Noon);
    }

    /// <summary>He has what all this costs, and not a coin more: paying twice would stop him.</summary>
    private protected static void SetWallet(Player player, params IEnumerable<(string Name, int Amount)> prices)
    {
        player.Wallet = new();
        foreach (var (name, amount) in prices) player.Wallet[name] += amount;
    }

    /// <summary>A lesson of the professor's is still before him.</summary>
    private protected static void RequireLesson(Player player, int lesson) =>
        player.Guide = string.Join(',', player.Guide.Split(',').Where(id => id != $"{lesson}"));

    private int Figure(string name) => int.Parse(LogValues(name).LastOrDefault(static shown => !shown.EndsWith('%'), "0"));

    private bool IsNewest(PopupType screen) => ShownScreens.LastOrDefault(shown => shown == $"{screen}" || !interruptions.Contains(shown)) == $"{screen}";

    private bool TryTap(string name)
    {
        if (finger.Find(name) is not { } place) return false;
        var touched = Pointer.Find(place);
        Pointer.Press(place);
        Frames(1, Frame);
        // A dialog may have come between the finger and what it was about to tap.
        var isStillThere = Pointer.Find(place) == touched;
        Pointer.Release(place);
        return isStillThere;
    }
}
