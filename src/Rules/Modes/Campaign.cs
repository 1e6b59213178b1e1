namespace Rules;

/// <summary>"camp_cfg.json": the stars of the campaign.</summary>
public class SettingsCampaign
{
    public int[] stars = [];
    /// <summary>Percent of the stars won so far that opens a bonus level.</summary>
    public int bonus_prc;
    public int amps_rnd_shuffle_price;
    public int speedup_tmc_price;
}

/// <summary>"campaign.json": the levels of the campaign map and of its time-machine variant, in map order.</summary>
public class CampaignList
{
    public List<CampaignItem> items = [];
    public List<CampaignItem> items_tm = [];
}

/// <summary>One level of the campaign map.</summary>
public class CampaignItem
{
    /// <summary>"C" and a number for a main level, "B" and a number for a bonus level.</summary>
    public string id = "";
    public bool boss;
    public int episode;
    public string location = "";
    public string skin = "";
    public string rewards = "";
    public int crystals;
    public int coins;
    public int repeat_coins;
}
