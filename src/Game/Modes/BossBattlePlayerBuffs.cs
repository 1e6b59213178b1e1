namespace Game.Modes;

/// <summary>The buffs a player can hold on the ladder; [1] is what one unit is worth.</summary>
public class BossBattlePlayerBuffs
{
    public int[] health = [];
    public int[] attack = [];
    public int[] resist_global = [];
    public int[] block = [];
    public int[] debuff = [];
    public int[] reflect = [];
    public int[] dodge = [];
    public int[] crit_chance = [];
    public int[] crit_damage = [];
    public int[] mage = [];
    public int[] vampire = [];
    public int[] rival_first_miss = [];
    public int[] crit_first_turn = [];
    public int[] double_damage_physic = [];
    public int[] double_damage_fire = [];
    public int[] double_damage_ice = [];
    public int[] double_damage_electric = [];
    public int[] double_damage_poison = [];
    public int[] debuff_double_time = [];
    public int[] vampire_double = [];
    public int[] auto_health = [];
    public int[] attack_from_health = [];
}
