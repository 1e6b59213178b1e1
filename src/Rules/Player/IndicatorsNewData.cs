namespace Rules;

/// <summary>
/// The red dots that a profile switches on, and the seconds left of the countdowns that will, -1 for none. Each is named as in
/// the game's IndicatorsData.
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

    // When the two countdowns of the main screen arrived, in seconds since start-up; the client's own.
    public int jewelry_start_exp = -1;
    public int workshop_start_exp = -1;
}

public class UpdateIndicatorsData
{
    /// <summary>The red dots that an answer switches on, joined by commas.</summary>
    public string indicator = "";
}
