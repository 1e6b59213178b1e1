using Engine.Animation;

namespace Game;

/// <summary>The screen of a battle in the mine. It has finished loading when the field is filled.</summary>
public class MineBattlePopup : Popup
{
    /// <summary>Taps on bots that complete the tutorial's step.</summary>
    private const int GuideTaps = 2;

    public MineBattle mineBattle = null!;
    public Node bonusTimerContainer = null!;
    public Template? bonusTimerTemplate;

    /// <summary>They show where to tap during the tutorial's step.</summary>
    public List<Animator> targetAnimations = [];

    private int guideClicks;
    private bool isGuide;

    public override void OnLoad()
    {
        mineBattle.mineData = popupData?.Get<MineBattleOpenData>()?.mineData ?? new();
        mineBattle.PrepareBattle();
    }

    public override void OnShow() => GuideController.Instance?.doNextGuideStep(GetPopupConfig());

    public override void closePopup(Node? sender = null)
    {
        if (isGuide)
            return;
        GuideController.Instance?.saveGuideProgress();
        soundManager?.PlayMusic("Music/Music_main", loop: true);
        base.closePopup(sender);
    }

    protected override void OnCreate()
    {
        this.Listen("onMineBattleReady", _ => CompleteLoad());
        this.Listen("onMineBattleFinish", _ => PopupManager.Instance.OpenTogether(() =>
        {
            Open(PopupType.MINE_BATTLE_FINISH, new MineBattleOpenData { mineData = mineBattle.mineData });
            isGuide = false;
            closePopup();
        }));
        this.Listen<BonusCollectedEventParam>("onBonusCollected", ShowTimer);
        this.Listen("showGuideTarget", _ => StartGuide());
        this.Listen<ElementClickEventParam>("onElementClick", CountTap);
    }

    private void ShowTimer(BonusCollectedEventParam taken)
    {
        const BonusItem.BONUS_TYPES rage = BonusItem.BONUS_TYPES.rage;
        if (taken.bonusType != (int)rage || AppSettings.mineBonus("rage") is not { } bonus)
            return;
        // Collecting the bonus again restarts its time.
        bonusTimerContainer.DestroyChildren();
        if (bonusTimerTemplate?.Create<MineBonusTimer>(bonusTimerContainer) is not { } timer)
            return;
        timer.bonusType = rage;
        timer.maxValue = timer.value = bonus.time;
    }

    private void StartGuide()
    {
        isGuide = true;
        guideClicks = 0;
        foreach (var target in targetAnimations)
            target.Trigger("target_start");
    }

    private void CountTap(ElementClickEventParam click)
    {
        if (!isGuide || click.sender?.FindAbove<PlayerController>() == null || ++guideClicks < GuideTaps)
            return;
        isGuide = false;
        foreach (var target in targetAnimations)
            target.Trigger("target_stop");
        GuideController.Instance?.setGuideDone();
        GuideController.Instance?.doNextGuideStep(GetPopupConfig());
    }
}
