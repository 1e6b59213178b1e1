using Engine;

namespace Game.Shop;

/// <summary>An offer of the first generation.</summary>
public class OfferData
{
    public int id;
    public int off_id;
    public int exp_time;
    public int time_left;
    public int buy_cnt;
    public string buffer = "";

    /// <summary>When the offer arrived, in seconds since start-up.</summary>
    public float loadTime = (float)Time.Real;
}
