namespace Game.Progression;

/// <summary>The sums of a hero's amplifications, in percent.</summary>
public class PlayerBaseTalents
{
    public float attack;
    public float health;
    public float attack_reduction;
    public float health_reduction;
    public float damage_from_health;
}
