using System.Globalization;

namespace Rules;

public class DailyBonus2Data
{
    /// <summary>Today's number in the cycle, 0 without a daily bonus.</summary>
    public int day;

    public bool collected = true;
    public int collect_cnt;
    public bool mega;

    /// <summary>The mega awards that wait, as they will be given. Empty from a server that only says that there is one.</summary>
    public List<int> mega_keys = [];

    /// <summary>The values of those awards to come that the player has already; he gets something else in their place.</summary>
    public List<string> owned = [];

    public int exp_time;

    /// <summary>How many times over there are coins, parts and the like: who has come far needs more of them.</summary>
    public int times = 1;

    /// <summary>The value of an award as this player gets it.</summary>
    public string ValueOf(string type, string value) => type is "coins" or "crystals" or "gorvinium" || type.StartsWith("parts_")
        ? (int.Parse(value, CultureInfo.InvariantCulture) * times).ToString(CultureInfo.InvariantCulture)
        : value;
}

/// <summary>Answer of collecting a bonus, and the detail record of several kinds of reward.</summary>
public class DailyBonusItem
{
    public int collect_cnt;
    public bool mega;
    public List<int> mega_keys = [];
    public int coins_add;
    public int ruby_add;
    public int crystals_add;
    public int energy_add;
    public EnergyData energy = new();
    public int gorvinium_add;
    public int tal_pts_add;
    public int premium_exp;
    public int premium_days;
    public int attack_value;
    public int attack_days;
    public int attack_idx;
    public int health_value;
    public int health_days;
    public int health_idx;
    public int coins_add_prem;
    public int ruby_add_prem;
    public int crystals_add_prem;
    public int gorvinium_add_prem;
    public ShopPartItem? part;
    public string chest = "";
    public List<CharacterItemData>? chest_items;
    public List<OfferData>? offers;
    public string invs_collected = "";

    /// <summary>What has no field here: runes, pets, skins.</summary>
    public List<CollectedAwardsItem> rewards = [];
}

/// <summary>"daily_bonus2.json": the awards of the days, and the mega awards.</summary>
public class SettingsDailyBonus2Data
{
    public List<SettingsDailyBonusAwardItem> daily_bonus2_awards = [];
    public List<SettingsDailyBonusMegaAwardItem> daily_bonus2_awards_mega = [];
}

public class SettingsDailyBonusAwardItem
{
    public string key = "";
    public string type = "";
    public string value = "";

    /// <summary>Type and value of what comes in place of a thing that one can have only once.</summary>
    public string[] instead = ["ruby", "30"];

    public (string Type, string Value) For(bool isOwned) => isOwned ? (instead[0], instead[1]) : (type, value);
}

public class SettingsDailyBonusMegaAwardItem : SettingsDailyBonusAwardItem;

/// <summary>The welcome of a player who was away.</summary>
public class ReturnBonusData
{
    public int coins;
    public int gorvinium;
    public int energy;
    public string chest = "campaign_common";
    public List<CharacterItemData> chest_items = [];
}
