namespace Rules;

/// <summary>
/// One level of the experience curve: total experience at which the next level starts, experience from this level to the next,
/// and experience for a win against an opponent of the same level.
/// </summary>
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
    /// <summary>Wins needed for a new level: at the lowest and at the highest level.</summary>
    public float min_win_cf;
    public float max_win_cf;
    /// <summary>
    /// Factors of the experience for weaker and for stronger opponents. The index is the difference in levels - 1.
    /// </summary>
    public float[] shift_negative = [];
    public float[] shift_positive = [];

    // Percent of a fight's experience that the server gives for the first win, later wins and a defeat.
    public float[] mod_campaign_common = [];
    public float[] mod_campaign_bonus = [];
    public float[] mod_campaign_boss = [];
    public float[] mod_arena = [];
    public float[] mod_tournament = [];
    public float[] mod_boss_battle = [];
}

/// <summary>"levelup_cfg.json": rewards of a new level.</summary>
public class SettingsLevelup
{
    public int tal_pts;
    /// <summary>A new level gives the sum of all rows up to it.</summary>
    public List<SettingsArenaItem> coins = [];
}
