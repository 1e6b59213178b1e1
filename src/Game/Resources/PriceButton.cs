using Engine.Art;

namespace Game;

/// <summary>Shows a price: the picture of what is paid with, and the amount.</summary>
public class PriceButton : Component
{
    public Image? image;
    public Label? priceText;

    /// <summary>A price of the configuration: "coins" or "ruby", and the amount.</summary>
    public void setPrice(string[] price) => Show(price[0], Misc.amountText(price[1]));

    public void setPrice(string resource, int amount) => Show(resource, Misc.amountText(amount));

    private void Show(string resource, string amount)
    {
        var icon = resource switch { "coins" => "coin", "ruby" => "ico_ruby_outline", "crystals" => "power_crystal", _ => null };
        if (icon != null) image?.Sprite = Assets.Sprite($"sprites/icons/{icon}");
        priceText?.Text = amount;
    }
}
