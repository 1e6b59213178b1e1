namespace Game;

public class GemInfoOpenData : OpenDataPopup
{
    public GemItemData gemData = new();

    /// <summary>Offers to recycle, improve and merge it.</summary>
    public bool isShowButton;

    public GemsHandlerData? gemsHandlerData;

    /// <summary>Shows this gem alone, and not those like it.</summary>
    public bool isSingle;
}

public class RecycleGemOpenData : OpenDataPopup
{
    public GemItemData gemData = new();
    public GemsHandlerData? gemsHandlerData;
}

/// <summary>One socket of an item, and what could go into it.</summary>
public class SlotGemsOpenData(string slotType, GemItemData? gemData, CharacterItemData itemData, int slotIndex) : OpenDataPopup
{
    /// <summary>The kind of gem that fits.</summary>
    public string slotType = slotType;

    /// <summary>The gem in the socket.</summary>
    public GemItemData? gemData = gemData;

    public CharacterItemData itemData = itemData;
    public int slotIndex = slotIndex;
}
