namespace Game;

/// <summary>Opens the buy-ruby screen for a request that costs more ruby than the player has.</summary>
public class BuyRubyOpenData : OpenDataPopup
{
    public int needRuby;

    /// <summary>True if a kept request is sent again after the purchase.</summary>
    public bool doLastRequest;
}
