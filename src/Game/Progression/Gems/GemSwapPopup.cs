namespace Game;

/// <summary>Asks before a gem replaces another one. The price is that of taking the old one out.</summary>
public class GemSwapPopup : Popup
{
    public ItemSlot bindSlot = null!;
    public ItemSlot unbindSlot = null!;
    public PriceButton priceButton = null!;

    public override void OnLoad()
    {
        if (popupData?.Get<GemSwapOpenData>() is { } data)
        {
            bindSlot.SetGems([data.gemBindData]);
            unbindSlot.SetGems([data.gemUnbindData]);
            unbindSlot.weared = false;
            priceButton.setPrice(AppSettings.gems.GetUnbindPrice(data.gemUnbindData.rarity));
        }
        CompleteLoad();
    }

    public void Swap()
    {
        Close();
        popupData?.Get<GemSwapOpenData>()?.swapAction();
    }
}

public class GemSwapOpenData(GemItemData gemBindData, GemItemData gemUnbindData, Action swapAction) : OpenDataPopup
{
    /// <summary>The gem that is put into the socket.</summary>
    public GemItemData gemBindData = gemBindData;

    public GemItemData gemUnbindData = gemUnbindData;
    public Action swapAction = swapAction;
}
