namespace Game;

/// <summary>
/// The finds that a chest from a fight may hold, and the chance to get one of them: see <see cref="FightChests.GetFinds"/>.
/// </summary>
public class ChestFinds : Component
{
    public LocalizedText chanceText = null!;

    /// <summary>Shown for chests that may hold an item that makes the hero stronger.</summary>
    public Node betterItem = null!;

    public Node findsContainer = null!;

    /// <summary>Needs an <see cref="AwardContainer"/>, and may have a "Value" for the find's own chance.</summary>
    public Template find = null!;

    /// <summary>Hides the node if the chest has no finds.</summary>
    public void Show(string chest)
    {
        var finds = FightChests.GetFinds(chest).ToList();
        Node.Active = finds.Count > 0;
        chanceText.setValue(Misc.PercentText(FightChests.GetFindChance(chest)));
        betterItem.Active = Misc.chestData(chest).late_items;
        Misc.ShowRewards(finds, findsContainer, find);
    }
}
