using System.Globalization;

namespace Rules;

/// <summary>"global.json": prices, limits and switches of many features.</summary>
/// <remarks>A price pair is a resource ("coins" or "ruby") and an amount in digits.</remarks>
public class SettingsGlobal
{
    public bool premium_demo;
    public int batt_weaking_opp_base_prcnt;
    public string[] batt_weaking_opp_base_price = ["", ""];
    public List<SettingsChestItemRerollPrice> chest_item_full_reroll_price = [];
    public int energy_mega_price_v203;
    public SettingsEnergySpending energy_spending = new();
    /// <summary>What a level bought in an offer does to energy: 2 adds, 0 and 1 fill up, 3 and above leave it.</summary>
    public int levelup_energy_type;
    public int levelup_type2_energy;
    public int amps_rnd_shuffle_price_v203;
    public int bossbat_premium_reset_limit;
    public string[] bossbat_reset_price_v203 = ["", ""];
    public int camp_speedup_tmc_price_v203;
    public int hero_speedup_min_per_ruby;
    public bool quests_remove_ads;
    public int energy_ads_refill_max;
    /// <summary>The resource of an energy refill and its price for each missing point.</summary>
    public string[] energy_price_arr = ["", ""];
    public int workshop_reroll_ads_limit;
    public int bossbat_weakings_ads_day_limit;
    public bool bossbat_attempt_ads;
    public List<BossBattleWeakingPrice> bossbat_weakings_price_new = [];
    public int tal_pcs_in_tal_pts;
    public int invent_items_limit;
    public int invent_enlarge_items_cnt;
    /// <summary>Ruby price of more inventory slots: [1] at first, [2] more each time, [3] at most.</summary>
    public string[] invent_enlarge_price_arr = ["", "", "", ""];
    public int invent_max_items_cnt;
    public string[] talents_reset_price_v213 = ["", ""];
    public SettingsUpgradeItemPrice pets_upgrade_price_epic = new();
    public SettingsUpgradeItemPrice pets_upgrade_price_legendary = new();
    public SettingsUpgradeItemPrice pets_upgrade_price_alien = new();
    public SettingsUpgradeItemPrice runes_upgrade_price_epic = new();
    public SettingsUpgradeItemPrice runes_upgrade_price_legendary = new();
    public SettingsUpgradeItemPrice runes_upgrade_price_alien = new();
    public string privacy_policy_url = "";
    public int introdata_scenario;
    public SettingsBattleModes battle_modes = new();

    /// <summary>What it costs to fill the energy up to its limit.</summary>
    public (string Resource, int Amount) EnergyFillPrice(float count, int limit) => (energy_price_arr[0],
        (int)Math.Ceiling(decimal.Parse(energy_price_arr[1], CultureInfo.InvariantCulture) * Math.Max(0, limit - (int)MathF.Round(count))));

    /// <summary>What the next places in the bag cost in ruby, after so many purchases.</summary>
    public int GetPriceSlots(int bought)
    {
        var price = Array.ConvertAll(invent_enlarge_price_arr[1..4], static text => int.Parse(text, CultureInfo.InvariantCulture));
        return Math.Max(1, Math.Min(price[0] + price[1] * bought, price[2]));
    }

    /// <summary>The address of the privacy policy. A path alone leads to the game's server.</summary>
    public string PrivacyPolicy => privacy_policy_url.StartsWith('/') ? Const.SERVER_URL + privacy_policy_url : privacy_policy_url;
}

/// <summary>The ruby price of rolling a chest item of one rarity anew.</summary>
public class SettingsChestItemRerollPrice
{
    public string rarity = "";
    public int price;
}

/// <summary>How the battles of a game type run: "normal" (by themselves) or "interactive".</summary>
public class SettingsBattleModes
{
    public string campaign = "normal";
    public string tournament = "normal";
    public string duel = "normal";
    public string boss_battle = "normal";

    /// <summary>Game types without a setting, such as the introduction, run by themselves.</summary>
    public string getMode(string gameType) => this.GetValue<string>(gameType) ?? "normal";
}

/// <summary>Energy a fight costs; in the pairs until the level is won [0] and to play it again [1].</summary>
public class SettingsEnergySpending
{
    public int[] campaign_common = [0, 0];
    public int[] campaign_bonus = [0, 0];
    public int[] campaign_boss = [0, 0];
    public int[] campaign_tm_common = [0, 0];
    public int[] campaign_tm_bonus = [0, 0];
    public int[] campaign_tm_boss = [0, 0];
    public int tournament;
    public int duel;
    public int mine;
}

/// <summary>What an upgrade costs, by the level it starts from; a short array costs nothing in that resource.</summary>
public class SettingsUpgradeItemPrice
{
    public int[] coins = [];
    public int[] gorvinium = [];
    public int[] ruby = [];
}
