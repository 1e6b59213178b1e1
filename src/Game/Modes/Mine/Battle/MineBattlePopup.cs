using Engine.Animation;

namespace Game;

/// <summary>The screen on which a battle in the mine is seen. Its cover is lifted once the field is filled.</summary>
public class MineBattlePopup : Popup
{
    /// <summary>The guide wants to see so many taps on bots.</summary>
    private const int TapsToLearn = 2;

    public MineBattle mineBattle = null!;
    public Node bonusTimerContainer = null!;
    public Template? bonusTimerTemplate;

    /// <summary>They show where to tap while the guide teaches it.</summary>
    public List<Animator> targetAnimations = [];

    private MineData mineData = new();
    private int guideClicks;
    private bool isGuide;

    public override void OnLoad()
    {
        mineData = popupData?.Get<MineBattleOpenData>()?.mineData ?? mineData;
        mineBattle.mineData = mineData;
        mineBattle.PrepareBattle();
    }

    public override void OnShow() => GuideController.Instance?.doNextGuideStep(GetPopupConfig());

    public override void closePopup(Node? sender = null)
    {
        if (isGuide) return;
        GuideController.Instance?.saveGuideProgress();
        soundManager?.PlayMusic("Music/Music_main", loop: true);
        base.closePopup(sender);
    }

    protected override void OnCreate()
    {
        this.Listen("onMineBattleReady", _ => CompleteLoad());
        this.Listen("onMineBattleFinish", _ => PopupManager.Instance.OpenTogether(() =>
        {
            Open(PopupType.MINE_BATTLE_FINISH, new MineBattleOpenData { mineData = mineData });
            isGuide = false;
            closePopup();
        }));
        this.Listen<BonusCollectedEventParam>("onBonusCollected", ShowTimer);
        this.Listen("showGuideTarget", _ => Teach());
        this.Listen<ElementClickEventParam>("onElementClick", CountTap);
    }

    private void ShowTimer(BonusCollectedEventParam taken)
    {
        const BonusItem.BONUS_TYPES Rage = BonusItem.BONUS_TYPES.rage;
        if (taken.bonusType != (int)Rage || AppSettings.mineBonus("rage") is not { } bonus) return;
        // Another one begins anew.
        bonusTimerContainer.DestroyChildren();
        if (bonusTimerTemplate?.Create<MineBonusTimer>(bonusTimerContainer) is not { } timer) return;
        timer.bonusType = Rage;
        timer.maxValue = timer.value = bonus.time;
    }

    private void Teach()
    {
        (isGuide, guideClicks) = (true, 0);
        foreach (var target in targetAnimations) target.Trigger("target_start");
    }

    private void CountTap(ElementClickEventParam click)
    {
        if (!isGuide || click.sender?.Above<PlayerController>() == null || ++guideClicks < TapsToLearn) return;
        isGuide = false;
        foreach (var target in targetAnimations) target.Trigger("target_stop");
        GuideController.Instance?.setGuideDone();
        GuideController.Instance?.doNextGuideStep(GetPopupConfig());
    }
}
