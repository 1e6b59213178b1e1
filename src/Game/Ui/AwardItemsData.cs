using Game.Hero;

namespace Game.Ui;

/// <summary>The items inside a reward of the kind "item".</summary>
public class AwardItemsData
{
    public List<CharacterItemData> items = [];
}
