namespace Game;

/// <summary>The shop, with a tab for each kind of thing. A page is filled when it is first seen.</summary>
public partial class ShopPopup : Popup, IGuidedScreen
{
    public SelectableButton[] tabs = [];

    /// <summary>Each page is named as its tab is: "PageChests" belongs to "TabChests".</summary>
    public Node[] pages = [];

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
            if (Node.Shown) ShowNeededTab();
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
        Prepare();
    }

    public override void OnShow()
    {
        ShowNeededTab();
        GuideController.Instance?.doNextGuideStep(GetPopupConfig());
    }

    public void switchTab(string name)
    {
        foreach (var tab in tabs) tab.selected = tab.Node.Name == "Tab" + name;
        foreach (var page in pages) page.Active = page.Name == "Page" + name;
        resourcesPanel.showEnergy(name == "Ads");
        Fill(name);
    }

    /// <summary>Whoever has led the player here has left the name of a tab. Otherwise he sees the one that he has seen last.</summary>
    private string NeededTab
    {
        get
        {
            var wanted = "Tab" + LocalStorageController.session.GetText("ShowTab");
            var tab = Array.Find(tabs, tab => tab.Node.Name == wanted) ?? Array.Find(tabs, static tab => tab.selected) ?? tabs[0];
            return tab.Node.Name["Tab".Length..];
        }
    }

    /// <summary>Builds and draws the first page while the answer is under way, as far as it needs none.</summary>
    private void Prepare()
    {
        var name = NeededTab;
        if (name == "Offers") AddMissingCards();
        else if (name != "Ads") Fill(name);
        Array.Find(pages, page => page.Name == "Page" + name)?.Active = true;
        Painter.Prepare(Node);
    }

    private void Take(Shop2Data answer)
    {
        shopData = answer;
        (dailyChest, nextVideo) = (Countdown.FromNow(answer.daily_exp), Countdown.FromNow(answer.advert_exp));
        resourcesPanel.Init();
        TellDots();
        ShowDots();
        if (adsContainer.Children.Count > 0) UpdateVideos();
        // Those for energy may have been used up yesterday.
        if (VideoCell("energy_ads") == null) Scenes.Find<MainController>()?.updateMyEnergy();
        today = Countdown.FromNow(Misc.UntilMidnight + 1);
    }

    private void ShowNeededTab()
    {
        var name = NeededTab;
        LocalStorageController.session.Delete("ShowTab");
        switchTab(name);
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
        foreach (var tab in tabs)
            tab.notification = tab.Node.Name switch
            {
                "TabChests" => dots.getIndicatorState("shop_daily"),
                "TabAds" => (dots.getIndicatorState("shop_ads") && dots.getIndicatorState("shop_ads_show")) || dots.getIndicatorState("shop_ads_open"),
                _ => false,
            };
    }
}
