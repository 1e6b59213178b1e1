using Engine.Art;

namespace Game;

/// <summary>
/// A boss of the ladder: who he is, what he has and what he brings. The player fights the current one from here, and
/// gets another attempt when he has lost.
/// </summary>
public partial class ItemBossBattle : Component
{
    /// <summary>Of the size that he has in a fight.</summary>
    private const float BossSize = 0.62f;

    /// <summary>Who falls lies beside where he stood.</summary>
    private const float Fall = 60;

    /// <summary>The room that he needs at his full size.</summary>
    private const float RoomNeeded = 400;

    private readonly Character boss = new();
    private BossBattleLevel level = new();
    private BossBattleData data = new();
    private Template? buffSlot;

    public Label numberText = null!;
    public Label nameText = null!;

    /// <summary>The ground that the boss stands on.</summary>
    public Node bossContainer = null!;

    /// <summary>What the ladder and the panel leave of the window.</summary>
    public Node room = null!;

    public Node bossBuffs = null!;

    public Node awards = null!;
    public List<Image> chestImages = [];
    public ValuePad gorviniumPad = null!;
    public ValuePad rubyPad = null!;

    // What is seen in each state.
    public Node currentBlock = null!;
    public Node defeatBlock = null!;
    public Node otherBlock = null!;
    public Node completeBlock = null!;
    public Node unavailableBlock = null!;
    public Image stateImage = null!;
    public Node currentButton = null!;

    /// <summary>Seen when all bosses are beaten, until the next ones come.</summary>
    public Node finalBlock = null!;
    public TimerItem finalTimer = null!;

    public PriceButton attemptPrice = null!;
    public Node attemptVideo = null!;

    public int LevelId => level.id;

    private static NetworkController? Requests => NetworkController.Instance;

    private bool IsBeaten => level.id < data.id;

    private bool IsCurrent => level.id == data.id;

    private bool IsLadderDone => data.id > AppSettings.bossBattle.levels.Count;

    private bool IsFinal => IsLadderDone && level.id == data.id - 1;

    /// <param name="buffSlot">Makes the places of his buffs.</param>
    public void Init(BossBattleLevel levelData, BossBattleData bossBattleData, Template buffSlot)
    {
        (level, data, this.buffSlot) = (levelData, bossBattleData, buffSlot);
        numberText.Text = level.id.ToString();
        nameText.Text = JsonLocalization.Localize("Bot." + level.skin);
        bossBuffs.Active = !IsBeaten;
        if (!IsBeaten) BossBuffSlot.FillBoss(bossBuffs, buffSlot, IsCurrent ? data.boss_buffs : "", level.buffs_count);
        boss.DownloadTask(level.skin, bossContainer, BossSize, level.slots, PetSlotTypes.ui);
        boss.anim?.KeepsState = true;
        ShowAwards();
        ShowState();
        if (IsCurrent) UpdateWeakings();
    }

    public void onPlayClick() => PopupManager.Instance.Open(PopupType.DUEL, new DuelOpenData { typeDuel = DuelOpenData.TypeDuel.boss_battle });

    public void showChestInfo() => PopupManager.Instance.Open(PopupType.CHEST_INFO, new ChestInfoOpenData { chestType = level.chest });

    public void onDefeatCoinsClick() => Requests?.doRequest("bossBattleDefeatData", "boss_battle/buy_attempt",
        spendResources: new() { coins = AppSettings.bossBattle.attempt_price });

    public void onDefeatAdsClick(Node sender) =>
        AdsManager.ShowAds(static () => Requests?.doRequest("bossBattleDefeatData", "boss_battle/ads_attempt"), sender, "Boss battle defeat");

    public void ResetDefeat(BossBattleAttemptBuyData buyData)
    {
        if (!buyData.done) return;
        data.no_attempt = false;
        ShowState();
    }

    protected override void OnUpdate() => bossContainer.Scale = MathF.Min(room.Width / RoomNeeded, 1);

    private void ShowState()
    {
        var lost = IsCurrent && data.no_attempt;
        currentBlock.Active = IsCurrent && !lost;
        defeatBlock.Active = lost;
        finalBlock.Active = IsFinal;
        otherBlock.Active = !IsCurrent && !IsFinal;
        currentButton.Active = !IsLadderDone;
        completeBlock.Active = IsBeaten;
        unavailableBlock.Active = !IsBeaten;
        stateImage.Sprite = Assets.Sprite(IsBeaten ? "sprites/icons/check" : "sprites/icons/lock");
        finalTimer.updateTime(data.exp_time);
        awards.Active = !lost && !IsFinal;
        var price = AppSettings.bossBattle.attempt_price;
        attemptPrice.Node.Active = price > 0;
        attemptPrice.setPrice("coins", price);
        attemptVideo.Active = AppSettings.global.bossbat_attempt_ads;
        ShowMood();
    }

    /// <summary>Whoever is beaten lies there, and whoever has won shows it.</summary>
    private void ShowMood()
    {
        bossContainer.X = IsBeaten ? Fall : 0;
        if (boss.anim is not { } anim) return;
        var lies = anim.State == "defeat";
        if (IsBeaten != lies) anim.Play(IsBeaten ? "defeat" : "resurrect");
        anim.Set("victory", IsCurrent && data.no_attempt);
    }

    /// <summary>A boss gives his ruby once in a period, however often the ladder is begun anew.</summary>
    private void ShowAwards()
    {
        foreach (var chest in chestImages) chest.Sprite = Misc.GetChestSprite(level.chest);
        gorviniumPad.Node.Active = level.gorvinium > 0;
        (gorviniumPad.resourceType, gorviniumPad.value) = ("gorvinium", $"{level.gorvinium}");
        var listed = (data.reset_cnt == 0 ? data.ruby_aw_day_ids : data.ruby_aw_history).Split(',').Contains($"{level.id}");
        rubyPad.Node.Active = level.ruby > 0 && listed == data.reset_cnt > 0;
        (rubyPad.resourceType, rubyPad.value) = ("Ruby", $"{level.ruby}");
        awards.Opacity = IsBeaten ? 0.6f : 1;
    }
}
