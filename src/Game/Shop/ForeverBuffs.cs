namespace Game.Shop;

/// <summary>How often each permanent buff was bought; above 0 the player owns it.</summary>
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
}
