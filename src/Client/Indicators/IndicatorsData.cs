namespace Client;

/// <summary>
/// The red dots, saved in the settings. An array is the countdown that switches on the dot of the same name: its start, in
/// seconds since the game started, and its length in seconds; -1 for none.
/// </summary>
public class IndicatorsData
{
    public bool items;
    public bool items_weapon;
    public bool items_gloves;
    public bool items_shoulders;
    public bool items_boots;
    public bool items_chest;
    public bool items_shield;
    public bool items_pants;
    public bool items_helmet;
    public bool items_pet;
    public bool talents;
    public bool runes;
    public bool runes_weapon;
    public bool runes_gloves;
    public bool runes_shoulders;
    public bool runes_boots;
    public bool runes_chest;
    public bool runes_shield;
    public bool runes_pants;
    public bool runes_helmet;
    public bool skins;
    public bool skins_armor;
    public bool skins_weapon;
    public bool skins_shield;
    public bool workshop_create;
    public int[] workshop_create_exp = [-1, -1];
    public bool workshop_melt;
    public int[] workshop_melt_exp = [-1, -1];
    public bool gem_create;
    public int[] jewelry_create_exp = [-1, -1];
    public bool shop_ads_show = true;
    public bool shop_ads_open;
    public bool shop_ads;
    public int[] shop_ads_exp = [-1, -1];
    public bool shop_uncommon;
    public int[] shop_uncommon_exp = [-1, -1];
    public bool shop_rare;
    public int[] shop_rare_exp = [-1, -1];
    public bool shop_daily;
    public int[] shop_daily_exp = [-1, -1];
    public bool event_ads_show = true;
    public bool event_ads;
    public int[] event_ads_exp = [-1, -1];
    public bool event_prize;
    public bool event_tokens;
    public bool campaign;
    public bool quests;
    public bool daily_bonus;
    public bool social;
    public bool friends;
    public bool gifts;
    public bool boss_battle;
    public bool tournament;
    public bool tournament_fin;
    public bool clan;
    public bool mine_award;
    public int[] mine_award_exp = [-1, -1];
}

public class IndicatorStateEventParam : ISimpleEventParam
{
    public string name = "";
    public bool isOn;
    public int exp_time;
}

public class IndicatorsEventParam : ISimpleEventParam
{
    public IndicatorsNewData? data;
}
