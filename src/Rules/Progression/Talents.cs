namespace Rules;

/// <summary>"talents2.json": the talents. Those with the same <c>open_pts</c> follow each other.</summary>
public class TalentsList
{
    public List<TalentData> items = [];
}

public class TalentData
{
    public int id;
    public string keyword = "";
    public string type = "";
    /// <summary>Total of talent points that the player must have spent to open it.</summary>
    public int open_pts;
    public int max_lvl;
    /// <summary>Value at each level, joined by ",".</summary>
    public string values = "";
    /// <summary>Price of each level in talent points, joined by ",".</summary>
    public string points = "";
    public int[] values_arr = [];
    public int[] points_arr = [];
    public string chr = "%";
    public string state = "";
}

/// <summary>Sums of a hero's powers, in percent.</summary>
public class PlayerBaseTalents
{
    public float attack;
    public float health;
    public float attack_reduction;
    public float health_reduction;
    public float damage_from_health;
}

/// <summary>
/// Answer to upgrading a talent and to resetting all talents. <see cref="used_pts"/> is -1 if nothing has changed.
/// </summary>
public class PlayerTalentUpgrade
{
    public int used_pts = -1;
    public int left_pts;
    public int level;
    public int coins = -1;
    public int ruby = -1;
    public EnergyData? energy;
}
