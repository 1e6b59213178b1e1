namespace Game;

/// <summary>An offer's icon and the time left. On the main screen a tap opens the offer's card in the shop.</summary>
public class OfferIconItem : Component
{
    public Image image = null!;
    public TimerItem timerItem = null!;

    public Offer2Data offerData
    {
        get;
        set
        {
            field = value;
            if (OfferContents.Find(value) is { } contents)
                ShowIcon(contents);
            timerItem.Node.Active = true;
            timerItem.updateTime(value.SecondsLeft, OwnOffers.RemoveObsolete);
        }
    } = new();

    public void onShowOfferClick() => PopupManager.Instance.GoTo(PopupType.SHOP, "Offers", offerData.CardName);

    /// <summary>An offer without an icon shows the picture of its first good.</summary>
    private void ShowIcon(OfferContents contents)
    {
        if (AddressablesUtility.InstantiateSpriteAsync(image, contents.Icon) == null)
            image.Sprite = GoodView.Of(contents.GoodsByPrice[0][0], offerData.ReadBuffer()).Picture;
    }
}
