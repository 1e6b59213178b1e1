namespace Game.Shop;

/// <summary>A bought consumable, known by its keyword and value together.</summary>
public class Store2Data
{
    public string keyword = "";
    public string value = "";

    /// <summary>"count": <see cref="var"/> uses are left; "expire": seconds were, at <see cref="loadTime"/>.</summary>
    public string type = "";

    public int var;
    public int loadTime;
}
