namespace Rules;

/// <summary>One level of the experience curve.</summary>
public class ExpaData
{
    public int nextlev;
    public int growth;
    public int rival;
}

/// <summary>"expa.json": the experience curve.</summary>
public class SettingsExpaData
{
    public int nextlev_start_value;
    public float nextlev_coeff;
    public int nextlev_growth;
    public int min_lvl;
    public int max_lvl;
    /// <summary>Wins a level takes at the lowest and at the highest level.</summary>
    public float min_win_cf;
    public float max_win_cf;
    /// <summary>Factors for a weaker and for a stronger opponent, by the difference in levels.</summary>
    public float[] shift_negative = [];
    public float[] shift_positive = [];

    // For the server: percent of a battle's experience for the first win, for later wins and for a defeat.
    public float[] mod_campaign_common = [];
    public float[] mod_campaign_bonus = [];
    public float[] mod_campaign_boss = [];
    public float[] mod_arena = [];
    public float[] mod_tournament = [];
    public float[] mod_boss_battle = [];
}

/// <summary>"levelup_cfg.json": what a new level brings.</summary>
public class SettingsLevelup
{
    public int tal_pts;
    /// <summary>A level brings the sum of all rows up to it.</summary>
    public List<SettingsArenaItem> coins = [];
}
