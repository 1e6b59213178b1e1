namespace Rules;

/// <summary>The player's state in the older shop: counters, and seconds left.</summary>
public class ShopData
{
    public int gorvinium;

    /// <summary>Videos watched for the chest for videos.</summary>
    public int advert_count;

    public int advert_exp;
    public int campaign_uncommon_exp, campaign_rare_exp;
    public bool campaign_alien_first;
    public int buff_chest_exp, buff_attack_exp, buff_health_exp;
    public string coins_first = "", ruby_first = "", gorvinium_first = "";
    public int eday_cnt_coins, eday_exp_coins, eday_cnt_coins_premium, eday_exp_coins_premium;
    public int eday_cnt_gorvinium, eday_exp_gorvinium, eday_cnt_gorvinium_premium, eday_exp_gorvinium_premium;
    public ShopForeverBuffsData forever_buffs = new();
}

public class ShopForeverBuffsData : ForeverBuffs
{
    public int eday_coins_exp, eday_gorvinium_exp;
    public int coins_add, tal_pts_add;
    public ShopPartItem? part;
    public EnergyData? energy;
}
