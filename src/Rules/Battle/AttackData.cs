namespace Rules;

/// <summary>How the client plays an attack.</summary>
public class AttackData
{
    public string name = "";

    /// <summary>
    /// 0 close combat, 1 a drone's attack from the sky, 2 close combat with a special effect, 3 a pet's attack.
    /// </summary>
    public int attackType;

    /// <summary>Distance between the fighters when the attack starts, in hundreds of units.</summary>
    public float distance;

    public int hitsCount;
}
