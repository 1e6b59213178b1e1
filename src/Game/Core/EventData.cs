namespace Game.Core;

/// <summary>The game event that runs now; no keyword, no event.</summary>
public class EventData
{
    public string keyword = "";

    /// <summary>"inprogress", then "ending".</summary>
    public string state = "";

    public int start_date;
    public int end_date;

    /// <summary>Seconds left of the phase, counted from <see cref="exp_stamp_start"/>.</summary>
    public int exp_stamp;

    public int exp_stamp_start;
    public int ads_spin_exp;
    public int tokens;
    public string awards = "";
}
