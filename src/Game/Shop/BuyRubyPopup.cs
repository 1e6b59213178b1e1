namespace Game;

/// <summary>
/// Offers the smallest available pack of ruby that covers what the player lacks. If all such packs are used up for now, it shows
/// when the next one is available.
/// </summary>
public class BuyRubyPopup : Popup
{
    private BuyRubyOpenData data = new();

    /// <summary>Null if no pack is large enough.</summary>
    private SettingsShop2ResItem? pack;

    public LocalizedText descrText = null!;
    public Image packImage = null!;
    public Label amountText = null!;
    public Node buyButton = null!;
    public Node shopButton = null!;
    public Node freeTimer = null!;
    public TimerItem timerItem = null!;

    public override void OnLoad()
    {
        OnUpdateData();
        CompleteLoad();
    }

    public override void OnUpdateData()
    {
        data = popupData?.Get<BuyRubyOpenData>() ?? data;
        var packs = AppSettings.shop2.RubyPacks(data.needRuby);
        pack = packs.Find(static pack => pack.Cooldown.IsOver) ?? packs.MinBy(static pack => pack.Cooldown.Left);
        descrText.SetKey(pack != null ? "Popup.BuyRuby.Label_descr" : "Popup.BuyRuby.Label_none", Misc.AmountText(data.needRuby));
        buyButton.Active = pack is { Cooldown.IsOver: true };
        freeTimer.Active = pack is { Cooldown.IsOver: false };
        if (freeTimer.Active)
            timerItem.updateTime(pack!.Cooldown.Left, OnUpdateData);
        shopButton.Active = pack == null && PopupManager.Instance.Has(PopupType.SHOP);
        packImage.Sprite = GoodView.PackSprite("ruby", pack != null ? pack.amount + pack.bonus : 0);
        amountText.Text = pack != null ? $"+{Misc.AmountText(pack.amount + pack.bonus)}" : "";
        Scenes.Find<MainController>()?.checkNewOffers("ruby");
    }

    public void Buy()
    {
        if (pack != null)
            networkController?.doRequest($"buyRubyData{pack.key}", "shop2/ruby_buy", new() { ["key"] = pack.key.ToString() });
    }

    public void OpenShop()
    {
        PopupManager.Instance.GoTo(PopupType.SHOP, "Resources");
        Close();
    }

    /// <summary>Adds the bought ruby. Then it is shown, or the kept request is sent.</summary>
    internal void OnBought(ShopBuyData bought)
    {
        var sendsRequest = data.doLastRequest;
        closePopup();
        var awards = ItemScreen.CollectAllAwards(bought, "Shop", "Buy resource", showScreens: !sendsRequest);
        if (sendsRequest)
            networkController?.doLastRequest();
        else if (awards == null)
            return;
        // Rewards are being revealed, and one of them offers something for ruby.
        else if (PopupManager.Instance.GetPopup<ItemScreenPopup>() is { } screen)
            screen.ShowRuby(awards);
        else
            PopupManager.Instance.Open(PopupType.ITEM_SCREEN, awards);
    }

    public override void closePopup(Node? sender = null)
    {
        if (sender != null && data.doLastRequest)
            networkController?.clearRequest();
        base.closePopup(sender);
    }
}
