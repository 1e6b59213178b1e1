using Engine.Animation;
using Engine.Art;

namespace Game;

/// <summary>
/// A battle in the mine, which runs by itself: from both sides they come to the hero in the middle, and he strikes whoever
/// stands before him. The player can help. What the time does while he is away stands in the file Saving.
/// </summary>
public partial class MineBattle : Component
{
    /// <summary>Distances of the fighters' table are meant for the small stage.</summary>
    private const float scaleKoef = 0.4f;

    public Node backgroundContainer = null!;
    public Node playersContainer = null!;

    /// <summary>The stones that fall before the field while a level changes.</summary>
    public Animator stonesAnimation = null!;

    public Animator shakeAnimation = null!;

    /// <summary>Where numbers appear: over the field, in the coordinates of the screen.</summary>
    public Node hintsContainer = null!;

    public Template playerContainerTemplate = null!;

    /// <summary>What a bot has about it: its health, and the place to tap.</summary>
    public Template botTemplate = null!;

    /// <summary>What the player's own blow looks like.</summary>
    public Template hitPlayerTemplate = null!;

    public Template boltTemplate = null!;

    /// <summary>All on the field; the hero is the first.</summary>
    private readonly List<PlayerController> playerControllers = [];

    private bool battleStarted, battleReady;

    /// <summary>A level ends, and the stones haven't opened on the next one.</summary>
    private bool levelChanges;

    public MineData mineData { get; set; } = new();

    public MineBattleData timelineData { get; private set; } = new();

    private PlayerController Hero => playerControllers[0];

    private IEnumerable<PlayerController> Bots => playerControllers.Skip(1);

    private static SettingsGems Settings => AppSettings.gems;

    public void PrepareBattle()
    {
        playersContainer.DestroyChildren();
        playerControllers.Clear();
        Const.updateBattleValues("normal");
        damageEffect = Layouts.Find("Battle/Effects/physic_damage");
        AddHero();
        nextBotSpawnTime = Time.Now + Settings.mine_bots_spawn_on_start_delay;
        battleStarted = true;
        InitBattleData();
        SoundManager.Instance?.PlayMusic("Music/Music_Battle", loop: true);
    }

    /// <summary>The field can be seen. Told once in a battle.</summary>
    public void setBattleReady()
    {
        if (battleReady) return;
        battleReady = true;
        EventManager.TriggerEvent("onMineBattleReady");
    }

    public void battleFinish()
    {
        battleStarted = false;
        timelineData.timeLeft = 0;
        Save();
        EventManager.TriggerEvent("onMineBattleFinish");
    }

    protected override void OnCreate()
    {
        this.Listen<AnimationEventParam>("battleEvent", OnBattleEvent);
        this.Listen<HpEventParam>("hpChange", change => timelineData.timeLeft += change.damage);
        this.Listen<ElementClickEventParam>("onElementClick", click => HitByPlayer(click.sender?.Above<PlayerController>()));
        this.Listen<BonusCollectedEventParam>("onBonusCollected", TakeBonus);
        GuideController.Instance?.inGame = true;
    }

    protected override void OnDestroy() => GuideController.Instance?.inGame = false;

    protected override void OnFixedUpdate()
    {
        if (!battleStarted || levelChanges || isAway) return;
        if (!Spawn()) return;
        foreach (var fighter in playerControllers)
        {
            if (fighter.dead || (fighter != Hero && !fighter.attackPositionIsSet)) continue;
            if (fighter != Hero && Hero.target is not { Exists: true, dead: false }) Hero.setTarget(fighter);
            fighter.mineAttack();
        }
        if (Time.Real >= nextSave) Save();
    }

    /// <summary>Shows the place of the level that the timeline has come to.</summary>
    private void ShowLevel()
    {
        var name = $"Mine{timelineData.currentLevel}_bg";
        if (backgroundContainer.Child(name) != null || !Assets.Has("backgrounds/" + name)) return;
        backgroundContainer.DestroyChildren();
        AddressablesUtility.InstantiateGameObjetAsync(backgroundContainer, name)?.Name = name;
    }
}
