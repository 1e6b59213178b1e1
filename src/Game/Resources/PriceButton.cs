using Engine.Art;

namespace Game;

/// <summary>
/// Shows a price: the picture of what is paid with, and the amount. It follows the balance, and is grey while the player
/// hasn't enough; a tap then leads him to where he gets it.
/// </summary>
public class PriceButton : Component
{
    private Fill? surface;

    public Image? image;
    public Label? priceText;

    public (string Resource, int Amount) Cost { get; private set; } = ("", 0);

    /// <summary>A price of the configuration: a resource of the wallet, and the amount. Without one it is free.</summary>
    public void setPrice(string[] price)
    {
        if (price is [var resource, var text] && int.TryParse(text, out var amount)) setPrice(resource, amount);
        else setPrice("", 0);
    }

    public void setPrice(string resource, int amount)
    {
        Cost = (resource, amount);
        if (Misc.GetResourceIcon(Misc.UppercaseFirst(resource)) is { } icon) image?.Sprite = Assets.Sprite(icon);
        priceText?.Text = Misc.AmountText(amount);
        Follow();
    }

    /// <summary>For who knows better than the wallet whether there is enough.</summary>
    public void ShowAffordable(bool isAffordable)
    {
        priceText?.Color = Layouts.Color(isAffordable ? "white" : "loss").Top;
        if (Node.Child<Box>("Surface") is not { } box) return;
        surface ??= box.Fill;
        box.Fill = isAffordable ? surface.Value : Layouts.Color("grey");
    }

    protected override void OnCreate() => this.Listen("onResourcesUpdate", _ => Follow());

    private void Follow()
    {
        if (Cost.Resource.Length > 0 || surface != null) ShowAffordable(Cost.Amount <= 0 || AppData.myResources[Cost.Resource] >= Cost.Amount);
    }
}
