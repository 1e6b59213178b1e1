using Engine.Animation;

namespace Game;

/// <summary>The wheel of fortune: each spin costs tokens, one a day nothing. It can't be left while it turns.</summary>
public partial class EventWheelPopup2 : Popup
{
    public Wheel wheel = null!;
    public Button buttonTop = null!;
    public Button buttonSpin = null!;
    public Label tokensPriceText = null!;

    public LocalizedText bonusDescrText = null!;

    /// <summary>The price of a spin, or that it is free.</summary>
    public Node price = null!;
    public Node free = null!;

    /// <summary>The red dot of the spin button.</summary>
    public Node spinNotification = null!;

    /// <summary>The red dot of the help, until it was opened.</summary>
    public Node infoNotification = null!;

    /// <summary>Who pushes the wheel, and what he says.</summary>
    public Animator pusherAnimation = null!;
    public Animator hintAnimation = null!;

    public EventWheelData eventWheelData { get; private set; } = new();

    protected override string ScreenName => "EventWheelPopup";

    private static int Price => AppSettings.eventWheel.evt_spin_price;

    public override void OnLoad()
    {
        this.ListenToAnswer("onEventWheelData", answer => Init(answer.Read<EventWheelData>()));
        this.ListenToAnswer("wheelSpinData", answer => Spin(answer.Read<SpinWheelData>()));
        ListenForTokens();
        this.Listen<IndicatorStateEventParam>("onIndicatorOn", state =>
        {
            if (state.name == "event_tokens") spinNotification.Active = state.isOn;
        });
        networkController?.doRequest("onEventWheelData", "event_fortune_wheel");
    }

    public override void OnShow()
    {
        spinNotification.Active = indicatorsManager?.getIndicatorState("event_tokens") == true;
        infoNotification.Active = LocalStorageController.settings.GetInt("EwentWheelInfo") == 0;
        if (indicatorsManager?.getIndicatorState("event_ads") == true) indicatorsManager.setIndicatorState("event_ads_show", false);
    }

    public void onSpinTokensButtonClick()
    {
        if (!wheel.isSpinning) networkController?.doRequest("wheelSpinData", "event_fortune_wheel/wheel_spin", new() { ["pay_type"] = "tokens" },
            spendResources: new() { tokens = eventWheelData.bon_freespin > 0 ? 0 : Price });
    }

    public void onTopButtonClick() => Open(PopupType.TOPSET, new TopSetOpenData { typeTops = TopSetOpenData.TypeTops.event_daily });

    public void onHelpButtonClick()
    {
        LocalStorageController.settings.Set("EwentWheelInfo", 1);
        infoNotification.Active = false;
        Open(PopupType.EVENT_WHEEL_INFO);
    }

    public override void closePopup(Node? sender = null)
    {
        if (!wheel.isSpinning) base.closePopup(sender);
    }

    private void Init(EventWheelData state)
    {
        eventWheelData = state;
        state.ads_spin_exp_start = (int)Time.Real;
        CompleteLoad();
        AppData.setTokens(state.tokens, "", "");
        bonusDescrText.setKey("Popup.EventWheel.Label_spin_bonus", $"{state.bonus_spins_limit}");
        ShowPrice();
        ShowTokenOffers();
        ShowAmounts();
        EventManager.TriggerEvent("onEventWheel", new WheelEventParam { name = "init", wheelData = state });
        Run(async steps =>
        {
            await steps.Seconds(0.1);
            if (GuideController.Instance is { } guide && !guide.doNextGuideStep(GetPopupConfig())) guide.doGuide(GetPopupConfig(), "event_start");
        });
    }

    private void ShowPrice()
    {
        tokensPriceText.Text = $"{Price}";
        (free.Active, price.Active) = (eventWheelData.bon_freespin > 0, eventWheelData.bon_freespin <= 0);
    }

    /// <summary>What a sector brings, if that is always the same.</summary>
    private void ShowAmounts()
    {
        foreach (var prizes in AppSettings.eventWheel.evt_prizes.GroupBy(prize => wheel.getSectorByPrize(prize.key)))
            wheel.Sector(prizes.Key)?.Child<Label>("Value")?.Text = prizes.ToArray() is [{ key: not "chest" } only] ? only.value : "";
    }

    private void Spin(SpinWheelData answer)
    {
        TakeCoolDown(answer.ads_spin_exp);
        if (answer.bon_freespin >= 0) AppData.profileData.current_event.bon_freespin = eventWheelData.bon_freespin = answer.bon_freespin;
        buttonSpin.Interactable = false;
        pusherAnimation.Trigger("push_monkey");
        hintAnimation.Set("bubble_off", true);
        AppData.setTokens(answer.tokens, "Event Wheel", "Spin");
        answer.tokens = -1;
        wheel.onUpdatePrizeValuesAction = () => Give(answer);
        wheel.spinWheel(answer);
    }

    /// <summary>The balances change when the wheel stands still, not before.</summary>
    private void Give(SpinWheelData won)
    {
        wheel.onUpdatePrizeValuesAction = null;
        var reveal = ItemScreen.CollectAllAwards(won, "Event Wheel", "Spin");
        if (won.chest.Length == 0) ItemScreen.updateValuesFromAwards([new() { type = won.win_key, value = $"{won.win_value}" }], "Event Wheel", "Spin");
        if (reveal != null) PopupManager.Instance.Run(async steps =>
        {
            await steps.RealSeconds(WheelRewardBlock.ShowTime);
            PopupManager.Instance.Open(PopupType.ITEM_SCREEN, reveal);
        });
        if (!Exists) return;
        buttonSpin.Interactable = true;
        hintAnimation.Set("bubble_off", false);
        ShowPrice();
    }
}
