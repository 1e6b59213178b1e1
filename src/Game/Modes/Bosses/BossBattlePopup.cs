namespace Game;

/// <summary>The ladder of bosses: one card for each, and the player's buffs above them.</summary>
public partial class BossBattlePopup : Popup
{
    private readonly List<ItemBossBattle> bosses = [];
    private float lastOffset, lastWidth;

    public ResourcesPanel resourcesPanel = null!;

    /// <summary>The cards, and above them the player's buffs.</summary>
    public Node listPage = null!;

    /// <summary>Seen instead while a buff has to be chosen.</summary>
    public BuffSelectPage buffPage = null!;

    public Node buffsBar = null!;
    public Template buffSlot = null!;
    public ResetOffer resetPanel = null!;
    public Scroller scroller = null!;
    public Template bossCard = null!;

    /// <summary>Stands at the end when all bosses are beaten.</summary>
    public Template finalCard = null!;

    public BossBattleData BossBattleData { get; private set; } = new();

    private static ProfileData Profile => AppData.profileData.profile;

    private ItemBossBattle? Current => bosses.Find(boss => boss.LevelId == BossBattleData.id);

    public override void OnLoad()
    {
        this.ListenToAnswer("bossBattleData", answer =>
        {
            Init(answer.Read<BossBattleData>());
            CompleteLoad();
        });
        this.ListenToAnswer("bossBattleResetData", answer => Init(answer.Read<BossBattleData>()));
        this.ListenToAnswer("weakingsData", answer => Current?.WeakingBuy(answer.Read<WeakingBuyData>(), answer.Echo("weaking")));
        this.ListenToAnswer("bossBattleDefeatData", answer => Current?.ResetDefeat(answer.Read<BossBattleAttemptBuyData>()));
        this.ListenToAnswer("selectBuffData", answer => AddBuffSelect(answer.Read<BuffSelectData>(), answer.Echo("current")));
        // He may have one already, of which he has not heard: then the server takes no other.
        this.ListenToRefusal("selectBuffData", static _ => Ask("boss_battle"));
        this.ListenToAnswer("changeBuffsData", answer => buffPage.ChangeBuffs(answer.Read<ChangeBuffsData>()));
        this.Listen("onPremiumChange", _ => UpdateResetButtons());
        this.Listen<StoreDataChangedEventParam>("storeDataChanged", changed =>
        {
            if (changed.storeData?.keyword == "bossbat_weakings") Ask("boss_battle");
        });
        if (Profile.bbt_id == 0) indicatorsManager?.setIndicatorState("boss_battle", false);
        Ask(Profile.bbt_id == 0 ? "boss_battle/join_battle" : "boss_battle");
    }

    public void ShowBossListPage(bool state)
    {
        (listPage.Active, buffPage.Node.Active, lastWidth) = (state, !state, 0);
        if (state) GuideController.Instance?.doNextGuideStep(GetPopupConfig());
    }

    public override void closePopup(Node? sender = null)
    {
        LocalStorageController.session.Set("gameType", "");
        base.closePopup(sender);
    }

    /// <summary>
    /// Bosses move only where they are seen, and not while the list does. The current one is in the middle when the list
    /// is shown, and when the window gets another shape.
    /// </summary>
    protected override void OnUpdate()
    {
        if (!listPage.Active) return;
        var list = scroller.scrollContainer;
        var moves = list.Offset != lastOffset;
        if (list.Node.Width != lastWidth) scroller.scrollToCurrent(setImmediately: true);
        (lastOffset, lastWidth) = (list.Offset, list.Node.Width);
        foreach (var boss in bosses) boss.OnCharactersAnimation(list.Node, moves);
    }

    private static void Ask(string path) => networkController?.doRequest("bossBattleData", path);

    private void Init(BossBattleData data)
    {
        BossBattleData = data;
        data.gorvinium_add = data.gorvinium;
        // The countdown runs from the moment at which the profile came.
        (Profile.bbt_id, Profile.bbt_exp) = (data.id, data.exp_time + (int)new Countdown(0, Profile.exp_start).Passed);
        resourcesPanel.Init();
        resourcesPanel.setTimerEndAction(static () => Ask("boss_battle/join_battle"));
        resourcesPanel.setValue("Timer", data.exp_time);
        SetStore("bossbat_weakings", data.bossbat_weakings);
        SetStore("bossbat_reset", data.bossbat_reset);
        BossBuffSlot.FillBar(buffsBar, buffSlot, data.my_buffs);
        UpdateBossesList();
        UpdateResetButtons();
        if (data.rnd_buffs != "") buffPage.Init(this);
        ShowBossListPage(data.rnd_buffs == "");
        ItemScreen.Reveal(data, "BossBattle", "Bonus");
    }

    internal static void SetStore(string keyword, int count)
    {
        if (count >= 0) Misc.getStoreData(keyword, "")?.var = count;
    }

    private void UpdateBossesList()
    {
        var cards = scroller.scrollContainer.Content!;
        foreach (var level in AppSettings.bossBattle.levels)
        {
            var boss = bosses.Find(boss => boss.LevelId == level.id);
            if (boss == null) bosses.Add(boss = bossCard.Create<ItemBossBattle>(cards)!);
            boss.Init(level, BossBattleData, buffSlot);
        }
        cards.Child("Final")?.Destroy();
        if (BossBattleData.id > bosses.Count)
        {
            var final = finalCard.Create(cards);
            final.Name = "Final";
            final.Below<TimerItem>()?.updateTime(BossBattleData.exp_time);
        }
        scroller.scrollToCurrent(Current?.Node ?? cards.Children[^1], setImmediately: true);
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
