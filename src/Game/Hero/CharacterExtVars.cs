namespace Game.Hero;

/// <summary>The stats in percent, in the order in which they are shown.</summary>
public class CharacterExtVars
{
    public float crit_chance;
    public float crit_damage;
    public float dodge;
    public float block;
    public float debuff;
    public float vampire;
    public float reflect;
    public float resist_physic;
    public float resist_fire;
    public float resist_ice;
    public float resist_electric;
    public float resist_poison;
    public float attack;
    public float health;
    public float crit_damage_reduction;
    public float health_reduction;
    public float resist_all;

    /// <summary>Moves the general resistance into the five specific ones.</summary>
    public void UpdateResistAll()
    {
        resist_physic += resist_all;
        resist_fire += resist_all;
        resist_ice += resist_all;
        resist_electric += resist_all;
        resist_poison += resist_all;
        resist_all = 0;
    }
}
