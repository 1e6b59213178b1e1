namespace Game.Shop;

/// <summary>
/// The player's energy at a moment. The server's clock gives <see cref="stamp"/> and <see cref="now"/>
/// until the record is moved to the client's own.
/// </summary>
public class EnergyData
{
    public float count;

    /// <summary>Where regeneration ends; gifts and refills may go beyond.</summary>
    public int limit;

    /// <summary>When <see cref="count"/> was true.</summary>
    public int stamp;

    public int now;
    public int ads_refill;
    public int buy_refill;
    public int buy_baselim;

    /// <summary>The energy of this moment; the client's own.</summary>
    public float currentCount;
}
