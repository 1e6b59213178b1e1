namespace Rules;

/// <summary>"app_state.json": the oldest version each platform may run, and the content server.</summary>
public class SettingsAppState
{
    public string cdn_url = "";
    public string asset_ext = "";
    public float ios;
    public float android;
    public float windows;
}

/// <summary>"country.json": the flags a player can choose from.</summary>
public class SettingsCountry
{
    public string[] codes = ["INT"];
}

/// <summary>"permits.json": the player levels that unlock features.</summary>
public class SettingsPermitsData
{
    public int lvl_tournament;
    public int lvl_events;
    public int lvl_boss_battle;
    public int lvl_workshop = 7;
    public int lvl_jewelry = 10;
}

/// <summary>
/// A version for each configuration file, named as the file is, and one for the texts: "static_hash.json" holds the
/// server's, "static_hash_old.json" those of the files on this device.
/// </summary>
public class StaticHashData
{
    public int locale, app_state, talents2, campaign, expa, energy, inventory, chests, lut, item_upgrade, sp_levels, workshop;
    public int camp_cfg, battle, arena, quests, quests_cfg, buffs_cfg, boss_battle, shop_cfg, shop2, permits, daily_bonus2;
    public int ext_vars_cfg, offers, levelup_cfg, social2, introdata_base, introdata_1, introdata_2, introdata_3, introdata_4;
    public int introdata_5, tournament, tournament2, tournament2_leagues, top_sets, pets2, amplifications, amps_cfg, country;
    public int clans, global, event_fortune_wheel, events_awards, runes, o2_config, o2_fdo, o2_trigger, o2_multi_offers;
    public int o2_single_offers, o2_special_offers, ab_config2, gems, items_models, batt_debuffs;
}
