namespace Rules;

/// <summary>"camp_cfg.json": stars, bonus levels and time machine of the campaign.</summary>
public class SettingsCampaign
{
    /// <summary>Health in percent that the hero must have left for three, two and one star.</summary>
    public int[] stars = [];
    /// <summary>Bonus levels open with this percentage of all stars up to there.</summary>
    public int bonus_prc;
    public int amps_rnd_shuffle_price;
    public int speedup_tmc_price;

    /// <summary>Crystals for a jump with the time machine, and days until the next jump.</summary>
    public int tmc_crystals;
    public int tmc_days;

    /// <summary>Stars for a win.</summary>
    /// <param name="health">Health that the hero has left, in percent.</param>
    public int StarsFor(float health)
    {
        var first = Misc.getArrayValue(stars, 0);
        var second = Misc.getArrayValue(stars, 1);
        var third = Misc.getArrayValue(stars, 2);
        return (health >= first ? 1 : 0) + (health >= second ? 1 : 0) + (health > third ? 1 : 0);
    }
}

/// <summary>
/// "campaign.json": the campaign's levels in the order of the map, and those after a jump with the time machine.
/// </summary>
public class CampaignList
{
    public List<CampaignItem> items = [];
    public List<CampaignItem> items_tm = [];

    /// <param name="round">Number of jumps with the time machine.</param>
    public List<CampaignItem> Levels(int round) => round == 0 ? items : items_tm;

    /// <summary>Number of a main level, from 1. Bonus levels have that of the main level before them.</summary>
    public int NumberOf(CampaignItem level, int round) =>
        Levels(round).TakeWhile(item => item != level).Count(item => !item.IsBonus) + (level.IsBonus ? 0 : 1);

    /// <summary>Stars in main levels that open a bonus level.</summary>
    public int StarsToOpen(CampaignItem level, int round) =>
        (int)MathF.Round(3f * NumberOf(level, round) * AppSettings.campaign.bonus_prc / 100, MidpointRounding.AwayFromZero);

    /// <summary>Percentage of the stars needed for a bonus level. It is rounded, but 100 only if the level is open.</summary>
    public int OpenPercent(CampaignItem level, int round, int stars)
    {
        var need = StarsToOpen(level, round);
        if (stars >= need)
            return 100;
        var percent = (int)MathF.Round((float)stars / need * 100, MidpointRounding.AwayFromZero);
        return Math.Min(99, percent);
    }
}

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

    /// <summary>Chest for the first win. Levels that give crystals instead have none.</summary>
    public string Chest => crystals > 0 && !boss ? "" : rewards;

    /// <summary>Price of a fight in energy.</summary>
    /// <param name="won">True if the level was won before.</param>
    public int EnergyPrice(bool won, int round)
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

/// <summary>Answer to "campaign" and to a jump with the time machine: the player's progress.</summary>
public class CampaignData
{
    /// <summary>Number of jumps with the time machine. After the first one the map has other levels.</summary>
    public int timemachine;

    /// <summary>Levels that the player has reached.</summary>
    public List<CampaignItemData> data = [];

    /// <summary>The chest of the last win. Sent only once.</summary>
    public string chest = "";

    public List<CharacterItemData>? chest_items;
    public CharacterParamsData player_params = new();

    /// <summary>See <see cref="ArenaDuelData.batt_wopp_base"/>.</summary>
    public int batt_wopp_base = -1;

    public string pet_created = "";
}

/// <summary>The player's progress in a level.</summary>
public class CampaignItemData
{
    public string key = "";
    public int stars;
    public bool finished;
    public bool can_play = true;

    // For bonus levels. Set by the client.
    public int open_prcnt;
    public int stars_need;

    public string rewards = "";
}

/// <summary>Answer to "campaign/time_machine". A jump restarts the campaign with harder levels.</summary>
public class TimeMachineData
{
    /// <summary>Number of jumps so far.</summary>
    public int timemachine;

    public int crystals;

    /// <summary>Crystals for a jump.</summary>
    public int jump_crystals;

    /// <summary>Seconds until the machine is charged; -1 if it isn't charging.</summary>
    public int exp_time = -1;

    public bool can_jump;
}

/// <summary>Answer to "campaign/speedup_tmc", which charges the time machine for ruby.</summary>
public class TimeMachineSpeedUpData
{
    public int coins = -1;
    public int ruby = -1;
    public int exp_time = -1;
    public bool can_jump;
}
