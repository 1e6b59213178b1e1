namespace Game.Progression;

public class GemItemData
{
    public int id;

    /// <summary>The stat that the gem raises.</summary>
    public string keyword = "";

    public string rarity = "";
    public int level;
    public bool is_new;

    /// <summary>The gem sits in an item's socket.</summary>
    public bool is_binded;
}
