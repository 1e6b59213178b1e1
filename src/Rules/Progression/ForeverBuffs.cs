namespace Rules;

/// <summary>Number of times that the player bought each permanent buff.</summary>
public class ForeverBuffs
{
    public int attack;
    public int health;
    public int crit_chance;
    public int crit_damage;
    public int dodge;
    public int block;
    public int resist_all;
    public int attack_reduction;
    public int health_reduction;
    public int anti_crit;
    public int crit_damage_reduction;
    public int anti_dodge;
    public int anti_block;
    public int anti_resist_all;
    public int tal_pts;
    public int eday_coins;
    public int eday_gorvinium;
    public int chest_item;
    public int energy_baselim;
    public int double_quest;
    public int no_ads;
    public int instant_workshop;

    /// <summary>Factor for the rewards of quests.</summary>
    public int QuestRewardFactor => double_quest > 0 ? 2 : 1;

    /// <summary>True if the buff can be bought once more.</summary>
    public bool IsBelowLimit(string buff) =>
        this.GetValue<int>(buff) < AppSettings.foreverBuffs.GetValue<ForeverBuffsItem>(buff)?.limit;
}

/// <summary>"buffs_cfg.json": the permanent buffs.</summary>
public class SettingsForeverBuffs
{
    public ForeverBuffsItem chest_item = new();
    public ForeverBuffsItem eday_coins = new();
    public ForeverBuffsItem eday_gorvinium = new();
    public ForeverBuffsItem health = new();
    public ForeverBuffsItem attack = new();
    public ForeverBuffsItem crit_chance = new();
    public ForeverBuffsItem crit_damage = new();
    public ForeverBuffsItem dodge = new();
    public ForeverBuffsItem block = new();
    public ForeverBuffsItem resist_all = new();
    public ForeverBuffsItem no_ads = new();
    public ForeverBuffsItem instant_workshop = new();
    public ForeverBuffsItem double_quest = new();
    public ForeverBuffsItem energy_baselim = new();
    public ForeverBuffsItem tal_pts = new();
    public ForeverBuffsItem attack_reduction = new();
    public ForeverBuffsItem health_reduction = new();
    public ForeverBuffsItem anti_crit = new();
    public ForeverBuffsItem crit_damage_reduction = new();
    public ForeverBuffsItem anti_dodge = new();
    public ForeverBuffsItem anti_block = new();
    public ForeverBuffsItem anti_resist_all = new();
}

public class ForeverBuffsItem
{
    public int value;
    public int value2;
    public int limit;
    public string price = "";
}
