namespace Game;

/// <summary>Shows the goods that are sold together.</summary>
public partial class OfferItem : Component
{
    /// <summary>The place of its price.</summary>
    public int idx { get; set; }

    public bool loadBackground { get; set; } = true;
    public float imageScale { get; set; } = 1;

    /// <param name="buffer">What the offer was made for.</param>
    public void UpdateDataTask(string[] items, string buffer)
    {
    }
}
