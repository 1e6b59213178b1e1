namespace Game;

/// <summary>Opens the buy-ruby screen for what is missing.</summary>
public class BuyRubyOpenData : OpenDataPopup
{
    public int needRuby;

    /// <summary>Whether a kept request is sent again after the purchase.</summary>
    public bool doLastRequest;
}
