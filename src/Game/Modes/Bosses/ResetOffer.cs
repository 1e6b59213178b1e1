namespace Game;

/// <summary>Begins the ladder anew, for a price or for nothing.</summary>
public class ResetOffer : Component
{
    public PriceButton paidButton = null!;
    public Node freeButton = null!;

    /// <summary>How many resets are left.</summary>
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
