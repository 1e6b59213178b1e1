namespace Game;

/// <summary>Shows the goods of the offer on whose card it lies. It takes them from there when it is first seen.</summary>
public abstract class OfferCustomContent : Component
{
    public Label? offerDescriptionText;
    public Label? offerDescription2Text;
    public OfferItem? singleItemOfferItem;
    public OfferItem? giftOfferItem;

    public bool autoUpdate { get; set; } = true;
    public string[] offerGoods { get; set; } = [];
    public Offer2Data offerData { get; set; } = new();
    public Offer2BufferData bufferData { get; set; } = new();

    /// <summary>It has its offer, and draws itself.</summary>
    protected virtual void onOfferDataChanged()
    {
    }
}
