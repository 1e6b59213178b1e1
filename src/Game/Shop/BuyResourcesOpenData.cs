namespace Game;

/// <summary>Opens the buy-resources screen for a request that the player can't pay.</summary>
public class BuyResourcesOpenData : OpenDataPopup
{
    /// <summary>All that the request costs.</summary>
    public BuyResourcesData buyResources = new();
}
