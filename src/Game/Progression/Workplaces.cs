namespace Game;

/// <summary>The way from the hero's things to where they are improved or sold. His screens close behind the player.</summary>
internal static class Workplaces
{
    private static readonly PopupType[] heroScreens =
    [
        PopupType.RUNE_INFO, PopupType.PET_INFO, PopupType.GEM_INFO, PopupType.SLOT_GEMS, PopupType.SLOT_SELECT, PopupType.ITEM_INFO, PopupType.SKINS, PopupType.CHARACTER,
    ];

    public static void Upgrade(RuneItemData rune) => Go(PopupType.WORKSHOP, "Upgrade", "Rune_" + rune.key);

    public static void Upgrade(PetItemData pet) => Go(PopupType.WORKSHOP, "Upgrade", "Pet_" + pet.key);

    /// <summary>To the jeweller, who raises a gem's level, and merges those of the highest.</summary>
    public static void Upgrade(GemItemData gem) => Go(PopupType.GEMS, openData: new JewelryOpenData { upgradeData = gem });

    public static void GoShopping() => Go(PopupType.SHOP);

    /// <summary>Whoever finds the door closed stays where he is.</summary>
    private static void Go(PopupType workplace, string tab = "", string thing = "", IOpenDataPopup? openData = null)
    {
        if (PopupManager.Instance.GoTo(workplace, tab, thing, openData)?.popup == null) return;
        foreach (var screen in heroScreens) PopupManager.Instance.ClosePopup(screen);
    }
}
