namespace Game.Modes;

/// <summary>The strength of each buff a boss can have.</summary>
public class BossBattleBossBuffs
{
    public int null_buff_boss;
    public int boss_attack_first;
    public int dodge_restrict;
    public int block_restrict;
    public int double_damage_physic;
    public int double_damage_fire;
    public int double_damage_ice;
    public int double_damage_electric;
    public int double_damage_poison;
    public int resist_fire;
    public int resist_poison;
    public int resist_ice;
    public int resist_electric;
    public int resist_physic;
    public int player_buffs_disabled;
    public int health_take_physic;
    public int health_take_fire;
    public int health_take_ice;
    public int health_take_electric;
    public int health_take_poison;
    public int health_reduction;
    public int crit_damage;
    public int attack;
    public int health;
    public int crit_restricted;
    public int attack_reduction;
    public int crit_even;
    public int immortality_in_rage;
    public int block_even;
    public int vampire_always;
    public int reflect_always;
    public int debuff_hp;
    public int rage_at_start;
}
