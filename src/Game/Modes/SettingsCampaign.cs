namespace Game.Modes;

/// <summary>"camp_cfg.json": the stars of the campaign.</summary>
public class SettingsCampaign
{
    public int[] stars = [];
    /// <summary>Percent of the stars won so far that opens a bonus level.</summary>
    public int bonus_prc;
    public int amps_rnd_shuffle_price;
    public int speedup_tmc_price;
}
