namespace Game;

/// <summary>A panel that restarts the ladder, for a price or free of charge.</summary>
public class ResetOffer : Component
{
    public PriceButton paidButton = null!;
    public Node freeButton = null!;

    /// <summary>The number of restarts left.</summary>
    public LocalizedText leftText = null!;

    public void Show(int left, bool free)
    {
        Node.Active = left > 0;
        leftText.setValue(left.ToString());
        paidButton.Node.Active = !free;
        freeButton.Active = free;
        paidButton.setPrice(AppSettings.global.bossbat_reset_price_v203);
    }
}
