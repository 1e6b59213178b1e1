namespace Game.Shop;

/// <summary>A personal offer, known by its type and id together.</summary>
public class Offer2Data
{
    public string off_type = "";
    public int off_id;

    /// <summary>-1 for an offer that is shown once and has no countdown.</summary>
    public int exp_time;

    public int renew_time;

    /// <summary>Seconds left when the answer was made, counted from <see cref="loadTime"/>.</summary>
    public int time_left;

    /// <summary>One entry a price, joined by ";"; empty or "0" while it can still be bought.</summary>
    public string buy_arr = "";

    /// <summary>JSON of an <see cref="Offer2BufferData"/>, for offers made for this player.</summary>
    public string buffer = "";

    public string new_buffer = "";
    public bool deleted;
    public int loadTime;
    public bool needDelete;
}
