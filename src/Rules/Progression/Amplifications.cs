namespace Rules;

/// <summary>
/// "amplifications.json": the powers, which improve a hero's stats permanently. The server calls them amplifications.
/// </summary>
public class SettingsAmplifications
{
    public List<SettingsAmplificationsItem> items = [];
}

public class SettingsAmplificationsItem
{
    public int id;
    /// <summary>The stat that the power improves.</summary>
    public string keyword = "";
    public int max_lvl;
    public float[] values = [];
    public int[] price = [];
    public string chr = "";
    public int hidden;
}

/// <summary>"amps_cfg.json": the offer of random powers.</summary>
public class SettingsAmps
{
    public int rnd_days;
    public int rnd_shuffle_price;
    /// <summary>Percent that each power of the player adds to the price of a new one.</summary>
    public int rnd_add_procent;
}

/// <summary>Answer to buying and upgrading a power, and to exchanging the offer.</summary>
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

/// <summary>Ids of the offered powers, joined by commas, and seconds until the offer changes.</summary>
public class PlayerRndAmps
{
    public string rnd_amps = "";
    public int rnd_amps_exp;
}
