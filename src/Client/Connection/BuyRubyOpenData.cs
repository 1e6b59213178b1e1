namespace Client;

/// <summary>Opens the buy-ruby screen for a request that costs more ruby than the player has.</summary>
public class BuyRubyOpenData : OpenDataPopup
{
    /// <summary>The amount that the player lacks.</summary>
    public int needRuby;

    /// <summary>What the upgrade itself costs, if the player wanted to buy missing resources for one; otherwise 0.</summary>
    public int upgradeRuby;

    /// <summary>
    /// True if the newest kept request is sent after the purchase. The game never sets it: requests that lack ruby aren't kept.
    /// </summary>
    public bool doLastRequest;
}
