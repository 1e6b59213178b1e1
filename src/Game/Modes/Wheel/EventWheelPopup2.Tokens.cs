namespace Game;

/// <summary>Where tokens come from: a video now and then, and the shop.</summary>
public partial class EventWheelPopup2
{
    public TimerItem adsSpinTimer = null!;
    public Node switchAdsSpinTimer = null!;
    public Node switchAdsSpinButton = null!;
    public Label adsTokensText = null!;
    public Node buyTokensPanel = null!;
    public Label buyTokensCountText = null!;
    public PriceButton buyTokensPriceButton = null!;

    private static SettingsShop2ResItem? Pack => AppSettings.shop2.shop2_tokens.FirstOrDefault();

    public void onAdsTokensButtonClick(Node sender)
    {
        AdsManager.ShowAds(static () => networkController?.doRequest("onCollectAdsTokensData", "event_fortune_wheel/ads_tokens"), sender, "Event Wheel get tokens");
        indicatorsManager?.setIndicatorState("event_ads_show", true);
    }

    public void onBuyTokensButtonClick()
    {
        if (!wheel.isSpinning && Pack is { } pack)
            networkController?.doRequest("buyTokensData", "shop2/tokens_buy", new() { ["key"] = $"{pack.key}" }, spendResources: new() { ruby = int.Parse(pack.price) });
    }

    private void ListenForTokens()
    {
        this.ListenToAnswer("onCollectAdsTokensData", answer =>
        {
            var tokens = answer.Read<SpinWheelData>();
            TakeCoolDown(tokens.ads_spin_exp);
            ItemScreen.CollectAllAwards(tokens, "Event Wheel", "Ads award");
            soundManager?.Play("Item_get");
        });
        this.ListenToAnswer("buyTokensData", static answer => ItemScreen.Reveal(answer.Read<ShopBuyData>(), "Shop", "Buy resource"));
    }

    private void ShowTokenOffers()
    {
        adsTokensText.Text = $"+{AppSettings.eventWheel.evt_ads_tokens}";
        updateAdsTimer();
        buyTokensPanel.Active = Pack != null;
        if (Pack is not { } pack) return;
        buyTokensCountText.Text = $"+{pack.amount + pack.bonus}";
        buyTokensPriceButton.setPrice(["ruby", pack.price]);
    }

    private void updateAdsTimer()
    {
        var left = new Countdown(eventWheelData.ads_spin_exp, eventWheelData.ads_spin_exp_start).Left;
        (switchAdsSpinButton.Active, switchAdsSpinTimer.Active) = (left <= 0, left > 0);
        if (left > 0) adsSpinTimer.updateTime(left, updateAdsTimer);
    }

    /// <summary>The main screen's button counts from the profile.</summary>
    private void TakeCoolDown(int seconds)
    {
        if (seconds <= 0) return;
        var (running, now) = (AppData.profileData.current_event, (int)Time.Real);
        (eventWheelData.ads_spin_exp, eventWheelData.ads_spin_exp_start) = (seconds, now);
        running.ads_spin_exp = seconds + now - running.exp_stamp_start;
        updateAdsTimer();
        indicatorsManager?.setIndicatorState("event_ads", false, seconds);
    }
}
