namespace Game;

/// <summary>The shop, with a tab for each kind of thing. A page is filled when it is first seen.</summary>
public partial class ShopPopup : Popup, IGuidedScreen
{
    public Tabs mainTabs = null!;

    public ResourcesPanel resourcesPanel = null!;

    /// <summary>How things stand for the player. The cells read it and draw themselves.</summary>
    public Shop2Data shopData { get; private set; } = new();

    /// <summary>The time until the daily chest can be had, and until the next video counts towards the chest for videos.</summary>
    public Countdown dailyChest { get; private set; }

    public Countdown nextVideo { get; private set; }

    public override void OnLoad()
    {
        this.ListenToAnswer("shopData", answer =>
        {
            Take(answer.Read<Shop2Data>());
            if (Node.Shown) ShowPage();
            CompleteLoad();
        });
        this.ListenToAnswer("chestData", answer => OnChest(answer.Read<Chest>()));
        this.Listen("onIndicatorOn", _ => ShowDots());
        this.Listen<StoreDataChangedEventParam>("storeDataChanged", change =>
        {
            if (change.storeData is { } entry) UpdateStoreItem(entry);
        });
        this.Listen("offerStateChanged", _ => FollowOffers());
        this.Listen("updateEnergy", _ =>
        {
            if (adsContainer.Children.Count > 0) UpdateVideos();
        });
        networkController?.doRequest("shopData", "shop2");
        // The first page is built and drawn while the answer is under way, as far as it needs none.
        mainTabs.onSwitch = OnSwitch;
        mainTabs.switchToWanted();
        Painter.Prepare(Node);
    }

    public override void OnShow()
    {
        ShowPage();
        GuideController.Instance?.doNextGuideStep(GetPopupConfig());
    }

    public void switchTab(string name) => mainTabs.switchTo(name);

    private void OnSwitch(string name)
    {
        resourcesPanel.showEnergy(name == "Ads");
        if (name != "Ads" || popupData is { IsLoaded: true }) Fill(name);
    }

    private void Take(Shop2Data answer)
    {
        shopData = answer;
        (dailyChest, nextVideo) = (Countdown.FromNow(answer.daily_exp), Countdown.FromNow(answer.advert_exp));
        resourcesPanel.Init();
        TellDots();
        ShowDots();
        chestsContainer.Child("Chest_daily")?.Get<ShopChestLi>()?.updateData();
        if (adsContainer.Children.Count > 0) UpdateVideos();
        // Those for energy may have been used up yesterday.
        if (VideoCell("energy_ads") == null) Scenes.Find<MainController>()?.updateMyEnergy();
        today = Countdown.FromNow(Misc.UntilMidnight + 1);
    }

    /// <summary>Who comes back sees the page that he has seen last.</summary>
    private void ShowPage()
    {
        mainTabs.switchToWanted(mainTabs.current);
        Run(AwaitMidnight);
    }

    /// <summary>What was in it is shown by others. Here it tells when there will be the next one.</summary>
    private void OnChest(Chest chest)
    {
        if (chest.chest is "daily" or "daily_premium") (shopData.daily_exp, dailyChest) = (chest.daily_exp, Countdown.FromNow(chest.daily_exp));
        var isVideo = chest.chest == "advert" || chest.advert_exp > 0;
        if (isVideo) (shopData.advert_count, shopData.advert_exp, nextVideo) = (chest.advert_count, chest.advert_exp, Countdown.FromNow(chest.advert_exp));
        TellDots();
        if (isVideo) indicatorsManager?.setIndicatorState("shop_ads_show", true);
        EndFreeChest();
        foreach (var cell in Node.AllBelow<ShopChestLi>()) cell.updateData();
        if (Node.Below<ShopAdsChestLi>() is not { } videos) return;
        videos.updateData();
        // That was the last video it takes.
        if (isVideo && chest.chest.Length == 0 && videos.IsReady) videos.openChest();
    }

    private void TellDots()
    {
        indicatorsManager?.setIndicatorState("shop_ads", nextVideo.IsOver, nextVideo.Left);
        indicatorsManager?.setIndicatorState("shop_ads_open", shopData.advert_count >= AppSettings.shop.advert.count);
        indicatorsManager?.setIndicatorState("shop_daily", dailyChest.IsOver, dailyChest.Left);
    }

    private void ShowDots()
    {
        if (indicatorsManager is not { } dots) return;
        mainTabs.setNotification("Chests", dots.getIndicatorState("shop_daily"));
        mainTabs.setNotification("Ads", (dots.getIndicatorState("shop_ads") && dots.getIndicatorState("shop_ads_show")) || dots.getIndicatorState("shop_ads_open"));
    }
}
