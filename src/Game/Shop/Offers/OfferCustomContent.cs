namespace Game;

/// <summary>Shows the goods of the offer on whose card it lies. It takes them from there when it is first seen.</summary>
public abstract class OfferCustomContent : Component
{
    /// <summary>Shows all that is sold together.</summary>
    public OfferItem? singleItemOfferItem;

    /// <summary>Off for one that somebody else tells what to show.</summary>
    public bool autoUpdate { get; set; } = true;

    public string[] offerGoods { get; set; } = [];
    public Offer2Data offerData { get; set; } = new();
    public Offer2BufferData bufferData { get; set; } = new();

    protected override void OnStart()
    {
        if (Node.Above<OfferInfo>() is not { offerGoods: [var sold, ..] } card) return;
        (autoUpdate, offerGoods, offerData, bufferData) = (card.contentAutoUpdate, card.offerGoods, card.offerData, card.offerData.ReadBuffer());
        onOfferDataChanged();
        singleItemOfferItem?.UpdateDataTask(sold.Split(','), offerData.buffer);
    }

    /// <summary>It has its offer, and draws itself.</summary>
    protected virtual void onOfferDataChanged()
    {
    }
}
