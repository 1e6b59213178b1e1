namespace Client;

/// <summary>Opens the buy-resources screen for a request that the player can't pay.</summary>
public class BuyResourcesOpenData : OpenDataPopup
{
    /// <summary>The full price of the request; the screen sells only what the player lacks.</summary>
    public BuyResourcesData buyResources = new();
}
