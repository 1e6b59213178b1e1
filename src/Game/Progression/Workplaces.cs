namespace Game;

/// <summary>The way from the hero's things to where they are improved or sold. His screens close behind the player.</summary>
internal static class Workplaces
{
    private static readonly PopupType[] heroScreens =
    [
        PopupType.RUNE_INFO, PopupType.PET_INFO, PopupType.GEM_INFO, PopupType.SLOT_GEMS, PopupType.SLOT_SELECT, PopupType.ITEM_INFO, PopupType.SKINS, PopupType.CHARACTER,
    ];

    public static void Upgrade(RuneItemData rune) => UpgradeInWorkshop("Rune_" + rune.key);

    public static void Upgrade(PetItemData pet) => UpgradeInWorkshop("Pet_" + pet.key);

    /// <summary>To the jeweller, who raises a gem's level, and merges those of the highest.</summary>
    public static void Upgrade(GemItemData gem) => Go(PopupType.GEMS, new JewelryOpenData { upgradeData = gem });

    public static void GoShopping() => Go(PopupType.SHOP);

    /// <summary>Where more things come from.</summary>
    public static void OpenChests()
    {
        LocalStorageController.session.Set("ShowTab", "Chests");
        if (!Go(PopupType.SHOP)) LocalStorageController.session.Delete("ShowTab");
    }

    /// <summary>The workshop reads and deletes both.</summary>
    private static void UpgradeInWorkshop(string thing)
    {
        var session = LocalStorageController.session;
        session.Set("ShowTab", "Upgrade");
        session.Set("ShowItem", thing);
        if (Go(PopupType.WORKSHOP)) return;
        session.Delete("ShowTab");
        session.Delete("ShowItem");
    }

    /// <summary>Whoever finds the door closed stays where he is.</summary>
    private static bool Go(PopupType workplace, IOpenDataPopup? openData = null)
    {
        if (PopupManager.Instance.Open(workplace, openData)?.popup == null) return false;
        foreach (var screen in heroScreens) PopupManager.Instance.ClosePopup(screen);
        return true;
    }
}
