namespace Rules;

/// <summary>"amplifications.json": the lasting improvements of the hero's stats.</summary>
public class SettingsAmplifications
{
    public List<SettingsAmplificationsItem> items = [];
}

public class SettingsAmplificationsItem
{
    public int id;
    /// <summary>The stat it raises.</summary>
    public string keyword = "";
    public int max_lvl;
    public float[] values = [];
    public int[] price = [];
    public string chr = "";
    public int hidden;
}

/// <summary>"amps_cfg.json": random amplifications.</summary>
public class SettingsAmps
{
    public int rnd_days;
    public int rnd_shuffle_price;
    /// <summary>Percent by which each owned amplification raises the price of the next.</summary>
    public int rnd_add_procent;
}

/// <summary>Answer of buying, raising and shuffling amplifications.</summary>
public class PlayerAmpUpgrade
{
    public int amp_id;
    public int level;
    public int crystals = -1;
    public int coins = -1;
    public int ruby = -1;
    public string rnd_amps = "";
    public bool isOffer;
}

/// <summary>The amplifications on offer: ids joined by commas, and the seconds they stay.</summary>
public class PlayerRndAmps
{
    public string rnd_amps = "";
    public int rnd_amps_exp;
}
