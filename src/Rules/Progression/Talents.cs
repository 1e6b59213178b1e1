namespace Rules;

/// <summary>"talents2.json": the talents, those of one <c>open_pts</c> next to each other.</summary>
public class TalentsList
{
    public List<TalentData> items = [];
}

/// <summary>One talent of the tree.</summary>
public class TalentData
{
    public int id;
    public string keyword = "";
    public string type = "";
    /// <summary>Talent points spent in total that open it.</summary>
    public int open_pts;
    public int max_lvl;
    /// <summary>What each level is worth, joined by ",".</summary>
    public string values = "";
    /// <summary>What each level costs, joined by ",".</summary>
    public string points = "";
    public int[] values_arr = [];
    public int[] points_arr = [];
    public string chr = "%";
    public string state = "";
}

/// <summary>The sums of a hero's amplifications, in percent.</summary>
public class PlayerBaseTalents
{
    public float attack;
    public float health;
    public float attack_reduction;
    public float health_reduction;
    public float damage_from_health;
}

/// <summary>Answer of raising a talent and of resetting them all; without points used, nothing has changed.</summary>
public class PlayerTalentUpgrade
{
    public int used_pts = -1;
    public int left_pts;
    public int level;
    public int coins = -1;
    public int ruby = -1;
    public EnergyData? energy;
}
