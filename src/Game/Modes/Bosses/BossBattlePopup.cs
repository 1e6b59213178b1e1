namespace Game;

/// <summary>The ladder of bosses: one of them is seen large, and beside him the player's buffs.</summary>
public partial class BossBattlePopup : Popup
{
    private float lastHeight;

    public ResourcesPanel resourcesPanel = null!;

    /// <summary>Whoever was chosen on the ladder. At first it is the one to be fought.</summary>
    public ItemBossBattle boss = null!;

    /// <summary>Seen instead while a buff has to be chosen.</summary>
    public BuffSelectPage buffPage = null!;

    public Node buffsBar = null!;
    public Template buffSlot = null!;
    public ResetOffer resetPanel = null!;

    /// <summary>The same, large, when all bosses are beaten.</summary>
    public ResetOffer againPanel = null!;

    public Scroller scroller = null!;
    public Node ladder = null!;
    public Template rung = null!;

    public BossBattleData BossBattleData { get; private set; } = new();

    /// <summary>An answer about the boss who is fought may come while the player looks at another.</summary>
    private ItemBossBattle Current
    {
        get
        {
            if (boss.LevelId != BossBattleData.id) showCurrent();
            return boss;
        }
    }

    private static List<BossBattleLevel> Levels => AppSettings.bossBattle.levels;

    public override void OnLoad()
    {
        this.ListenToAnswer("bossBattleData", answer =>
        {
            Init(answer.Read<BossBattleData>());
            CompleteLoad();
        });
        this.ListenToAnswer("bossBattleResetData", answer => Init(answer.Read<BossBattleData>()));
        this.ListenToAnswer("weakingsData", answer => Current.WeakingBuy(answer.Read<WeakingBuyData>(), answer.Echo("weaking")));
        this.ListenToAnswer("bossBattleDefeatData", answer => Current.ResetDefeat(answer.Read<BossBattleAttemptBuyData>()));
        this.ListenToAnswer("selectBuffData", answer => AddBuffSelect(answer.Read<BuffSelectData>(), answer.Echo("current")));
        // He may have one already, of which he has not heard: then the server takes no other.
        this.ListenToRefusal("selectBuffData", static _ => Ask("boss_battle"));
        this.ListenToAnswer("changeBuffsData", answer => buffPage.ChangeBuffs(answer.Read<ChangeBuffsData>()));
        this.Listen("onPremiumChange", _ => UpdateResetButtons());
        this.Listen<StoreDataChangedEventParam>("storeDataChanged", changed =>
        {
            if (changed.storeData?.keyword == "bossbat_weakings") Ask("boss_battle");
        });
        Ask(AppData.profileData.profile.bbt_id == 0 ? "boss_battle/join_battle" : "boss_battle");
    }

    public void ShowBossListPage(bool state)
    {
        (boss.Node.Active, buffPage.Node.Active, lastHeight) = (state, !state, 0);
        if (state) GuideController.Instance?.doNextGuideStep(GetPopupConfig());
    }

    public override void closePopup(Node? sender = null)
    {
        LocalStorageController.session.Set("gameType", "");
        base.closePopup(sender);
    }

    /// <summary>Brings the one to the front who has to be fought now, or the last one when all are beaten.</summary>
    public void showCurrent() => Choose(Levels.Find(level => level.id == BossBattleData.id) ?? Levels[^1]);

    /// <summary>The chosen boss is in the middle of the ladder when that is shown, and when the window gets another shape.</summary>
    protected override void OnUpdate()
    {
        var height = scroller.scrollContainer.Node.Height;
        if (!boss.Node.Active || height == lastHeight) return;
        lastHeight = height;
        scroller.scrollToCurrent(setImmediately: true);
    }

    private static void Ask(string path) => networkController?.doRequest("bossBattleData", path);

    private void Init(BossBattleData data)
    {
        BossBattleData = data;
        resourcesPanel.Init();
        resourcesPanel.setTimerEndAction(static () => Ask("boss_battle/join_battle"));
        resourcesPanel.setValue("Timer", data.exp_time);
        BossBuffSlot.FillBar(buffsBar, buffSlot, data.my_buffs);
        ShowLadder();
        UpdateResetButtons();
        if (data.rnd_buffs != "") buffPage.Init(this);
        ShowBossListPage(data.rnd_buffs == "");
    }

    private void ShowLadder()
    {
        ladder.DestroyChildren();
        foreach (var level in Levels.AsEnumerable().Reverse())
            rung.Create<BossRung>(ladder)?.Show(level, BossBattleData.id, () => Choose(level));
        showCurrent();
    }

    private void Choose(BossBattleLevel level)
    {
        boss.Init(level, BossBattleData, buffSlot);
        foreach (var place in ladder.AllBelow<BossRung>())
        {
            place.chosenSign.Active = place.LevelId == level.id;
            if (place.LevelId == level.id) scroller.scrollToCurrent(place.Node, setImmediately: false);
        }
    }

    private void AddBuffSelect(BuffSelectData answer, string buff)
    {
        if (answer.buff_cnt > 0)
        {
            var others = BossBattleData.Read(BossBattleData.my_buffs).ToDictionary(static held => held.Keyword, static held => held.Count);
            others[buff] = answer.buff_cnt;
            BossBattleData.my_buffs = string.Join(';', others.Select(static held => $"{held.Key}:{held.Value}"));
            BossBuffSlot.FillBar(buffsBar, buffSlot, BossBattleData.my_buffs);
        }
        BossBattleData.rnd_buffs = "";
        ShowBossListPage(true);
    }
}
