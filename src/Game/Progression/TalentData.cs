namespace Game.Progression;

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
