namespace Rules;

/// <summary>"camp_cfg.json": the stars of the campaign.</summary>
public class SettingsCampaign
{
    public int[] stars = [];
    /// <summary>Percent of the stars won so far that opens a bonus level.</summary>
    public int bonus_prc;
    public int amps_rnd_shuffle_price;
    public int speedup_tmc_price;

    /// <summary>The crystals for a jump with the time machine, and the days until it can jump again.</summary>
    public int tmc_crystals;
    public int tmc_days;

    /// <summary>What a win is worth, by the percentage of his health that the hero has kept.</summary>
    public int Stars(float health)
    {
        var (first, second, third) = (Misc.getArrayValue(stars, 0), Misc.getArrayValue(stars, 1), Misc.getArrayValue(stars, 2));
        return (health >= first ? 1 : 0) + (health >= second ? 1 : 0) + (health > third ? 1 : 0);
    }
}

/// <summary>"campaign.json": the levels of the campaign map and of its time-machine variant, in map order.</summary>
public class CampaignList
{
    public List<CampaignItem> items = [];
    public List<CampaignItem> items_tm = [];

    /// <param name="round">How often the time machine has been used.</param>
    public List<CampaignItem> Levels(int round) => round == 0 ? items : items_tm;

    /// <summary>The number of a main level; of a bonus level, that of the main level before it.</summary>
    public int Number(CampaignItem level, int round) =>
        Levels(round).TakeWhile(item => item != level).Count(item => !item.IsBonus) + (level.IsBonus ? 0 : 1);

    /// <summary>The stars of main levels that open a bonus level.</summary>
    public int StarsToOpen(CampaignItem level, int round) =>
        (int)MathF.Round(3f * Number(level, round) * AppSettings.campaign.bonus_prc / 100, MidpointRounding.AwayFromZero);

    /// <summary>How far these stars open a bonus level. It is open at 100, and not a star before.</summary>
    public int OpenPercent(CampaignItem level, int round, int stars) => StarsToOpen(level, round) is var need && stars >= need
        ? 100
        : Math.Min(99, (int)MathF.Round((float)stars / need * 100, MidpointRounding.AwayFromZero));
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

    public bool IsBonus => id.StartsWith('B');

    /// <summary>The chest for the first win; a level that shows crystals in its place has none.</summary>
    public string Chest => crystals > 0 && !boss ? "" : rewards;

    /// <summary>What a fight costs.</summary>
    /// <param name="won">Whether the level was won before.</param>
    public int Energy(bool won, int round)
    {
        var prices = AppSettings.global.energy_spending;
        var price = (IsBonus, boss, round == 0) switch
        {
            (true, _, true) => prices.campaign_bonus,
            (true, _, false) => prices.campaign_tm_bonus,
            (_, true, true) => prices.campaign_boss,
            (_, true, false) => prices.campaign_tm_boss,
            (_, _, true) => prices.campaign_common,
            _ => prices.campaign_tm_common,
        };
        return price[won && !IsBonus ? 1 : 0];
    }
}

/// <summary>Answer of "campaign" and of a jump with the time machine: how far the player has come.</summary>
public class CampaignData
{
    /// <summary>How often the time machine has been used; its map has levels of its own.</summary>
    public int timemachine;

    /// <summary>The levels the player has reached.</summary>
    public List<CampaignItemData>? data;

    /// <summary>What the last win has brought, once.</summary>
    public string chest = "";

    public List<CharacterItemData>? chest_items;
    public CharacterParamsData player_params = new();

    /// <summary>See <see cref="ArenaDuelData.batt_wopp_base"/>.</summary>
    public int batt_wopp_base = -1;

    public string pet_created = "";
}

/// <summary>A level that the player has reached.</summary>
public class CampaignItemData
{
    public string key = "";
    public int stars;
    public bool finished;
    public bool can_play = true;

    // Of a bonus level; the client's own.
    public int open_prcnt;
    public int stars_need;

    public string rewards = "";
}

/// <summary>Answer of "campaign/time_machine": whether the player can begin the campaign anew, on harder levels.</summary>
public class TimeMachineData
{
    /// <summary>How often he has jumped.</summary>
    public int timemachine;

    public int crystals;

    /// <summary>What a jump brings.</summary>
    public int jump_crystals;

    /// <summary>Seconds until the machine is charged; below 0 it isn't charging.</summary>
    public int exp_time = -1;

    public bool can_jump;
}

/// <summary>Answer of "campaign/speedup_tmc".</summary>
public class TimeMachineSpeedUpData
{
    public int coins = -1;
    public int ruby = -1;
    public int exp_time = -1;
    public bool can_jump;
}
