namespace Game;

/// <summary>Rewards for the reveal screen: ready ones, or one to be made.</summary>
public class ItemScreenOpenData : OpenDataPopup
{
    public Action? onClosePopupAction;
    public List<CharacterItemData>? items;

    /// <summary>With a kind, as <see cref="ItemScreen.createItem"/> knows it, the three fields here make one.</summary>
    public string itemType = "";

    public int count;
    public string itemName = "";
}

/// <summary>A chest for the reveal screen to open.</summary>
public class ChestOpenData : OpenDataPopup
{
    public Action? onClosePopupAction;

    /// <summary>Without it, the data buffer holds the answer that brought the chest.</summary>
    public string chestType = "";

    public List<CharacterItemData>? items;
    public Chest? chest;
}
