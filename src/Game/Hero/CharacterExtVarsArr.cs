namespace Game.Hero;

/// <summary>The stats bosses get, a value per step of the ladder.</summary>
public class CharacterExtVarsArr
{
    public int[] crit_chance = [];
    public int[] crit_damage = [];
    public int[] dodge = [];
    public int[] block = [];
    public int[] debuff = [];
    public int[] vampire = [];
    public int[] reflect = [];
    public int[] resist_physic = [];
    public int[] resist_fire = [];
    public int[] resist_ice = [];
    public int[] resist_electric = [];
    public int[] resist_poison = [];
}
