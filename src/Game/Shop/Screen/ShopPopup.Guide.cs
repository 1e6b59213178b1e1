namespace Game;

/// <summary>The guide's lesson about chests: the gear chest is free, once.</summary>
public partial class ShopPopup
{
    private const string FreeChest = "free_chest";

    /// <summary>The gear chest's row during the lesson, when its cell shows the free chest; null otherwise.</summary>
    private SettingsShop2ChestItem? replacedChest;

    public bool StartGuideStep(SettingsGuideItem step)
    {
        if (step.path != "Shop," + FreeChest)
            return false;
        // If the shop couldn't be loaded at first, the player may have opened it again on another tab.
        switchTab("Chests");
        if (chestsContainer.Child("Chest_equipment")?.Get<ShopChestLi>() is not { } cell)
            return false;
        replacedChest = cell.data;
        cell.data = new() { key = FreeChest, type = FreeChest };
        GuideController.Instance?.showArrow(cell.Node, step.pointer, GetPopupConfig());
        return true;
    }

    private void EndFreeChest()
    {
        if (replacedChest == null)
            return;
        chestsContainer.Child("Chest_" + FreeChest)?.Get<ShopChestLi>()?.data = replacedChest;
        replacedChest = null;
    }
}
