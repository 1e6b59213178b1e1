namespace Rules;

/// <summary>How an attack is played.</summary>
public class AttackData
{
    public string name = "";

    /// <summary>0 melee, 1 from the sky, 2 melee with an effect loaded ahead, 3 a pet's.</summary>
    public int attackType;

    /// <summary>How near the attacker comes.</summary>
    public float distance;

    public int hitsCount;
}
