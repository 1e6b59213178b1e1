namespace Game;

/// <summary>A button for something that is free, or costs a video or coins. It shows the version for the current price.</summary>
public class BuyButton : Component
{
    public Node? buttonFree;
    public Node? buttonAds;
    public Node? buttonCoins;

    /// <summary>Shown when the player has got it already.</summary>
    public Node? switchDone;

    /// <summary>Texts with a placeholder for a number.</summary>
    public LocalizedText[] descriptionValues = [];

    public bool active { get => Node.Active; set => Node.Active = value; }

    public bool done { get => switchDone is { Active: true }; set => switchDone?.Active = value; }

    /// <summary>A price from the configuration: "free", "ads" or "coins", and the amount.</summary>
    public void setPrice(string type, string price)
    {
        buttonFree?.Active = type == "free";
        buttonAds?.Active = type == "ads";
        buttonCoins?.Active = type == "coins";
        Node.Get<PriceButton>()?.setPrice(type == "coins" ? [type, price] : []);
    }

    public void setDescriptionValue(string val)
    {
        foreach (var text in descriptionValues)
            text.setValue(val);
    }
}
