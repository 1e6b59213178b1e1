namespace Game;

/// <summary>Base of the cards on the page of videos.</summary>
public abstract class ShopVideoLi : Component
{
    /// <summary>Shows <see cref="ShopData"/>. The shop calls it after each change.</summary>
    public abstract void updateData();

    protected ShopPopup Shop => Node.FindAbove<ShopPopup>()!;

    protected Shop2Data ShopData => Shop.shopData;
}
