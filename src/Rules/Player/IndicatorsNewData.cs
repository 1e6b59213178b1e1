namespace Rules;

/// <summary>
/// Red dots that are on when the profile loads, and seconds until others go on, -1 for never. The names are those in the game's
/// IndicatorsData.
/// </summary>
public class IndicatorsNewData
{
    public int workshop_create_exp = -1;
    public int workshop_melt_exp = -1;
    public int jewelry_create_exp = -1;
    public int gem_melt_exp = -1;
    public int shop_ads_exp = -1;
    public int shop_uncommon_exp = -1;
    public int shop_rare_exp = -1;
    public int shop_daily_exp = -1;
    public bool quests;
    public bool daily_bonus;
    public bool social;
    public bool friends;
    public bool gifts;
    public int mine_award_exp = -1;

    // Time at which the two countdowns of the main screen arrived, in seconds since the game started. Set by the client.
    public int jewelry_start_exp = -1;
    public int workshop_start_exp = -1;
}

public class UpdateIndicatorsData
{
    /// <summary>Names of the red dots to switch on, joined by commas.</summary>
    public string indicator = "";
}
