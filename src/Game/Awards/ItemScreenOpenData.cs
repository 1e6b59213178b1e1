namespace Game;

/// <summary>Rewards for the reveal screen: a list of items, or the description of a single one.</summary>
public class ItemScreenOpenData : OpenDataPopup
{
    public Action? onClosePopupAction;
    public List<CharacterItemData>? items;

    /// <summary>
    /// If it isn't "", this and the next two fields are the arguments of <see cref="ItemScreen.createItem"/>.
    /// </summary>
    public string itemType = "";

    public int count;
    public string itemName = "";
}

/// <summary>A chest for the reveal screen to open.</summary>
public class ChestOpenData : OpenDataPopup
{
    public Action? onClosePopupAction;

    /// <summary>If it is "", the data buffer holds the answer that brought the chest.</summary>
    public string chestType = "";

    public List<CharacterItemData>? items;
    public Chest? chest;
}
