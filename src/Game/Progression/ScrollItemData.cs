namespace Game.Progression;

/// <summary>What the reveal screen shows of a scroll.</summary>
public class ScrollItemData
{
    public string rarity = "";
}
