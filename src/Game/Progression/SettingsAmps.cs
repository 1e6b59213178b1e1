namespace Game.Progression;

/// <summary>"amps_cfg.json": random amplifications.</summary>
public class SettingsAmps
{
    public int rnd_days;
    public int rnd_shuffle_price;
    /// <summary>Percent by which each owned amplification raises the price of the next.</summary>
    public int rnd_add_procent;
}
