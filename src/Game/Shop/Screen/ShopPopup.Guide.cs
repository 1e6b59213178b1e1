namespace Game;

/// <summary>The guide gives new players a chest: for once, the gear chest costs nothing.</summary>
public partial class ShopPopup
{
    private const string FreeChest = "free_chest";

    /// <summary>What stands there on other days.</summary>
    private SettingsShop2ChestItem? replaced;

    public bool startGuide(SettingsGuideItem step)
    {
        if (step.path != "Shop," + FreeChest || chestsContainer.Child("Chest_equipment")?.Get<ShopChestLi>() is not { } cell) return false;
        replaced = cell.data;
        cell.data = new() { key = FreeChest, type = FreeChest };
        GuideController.Instance?.showArrow(cell.Node, step.pointer, GetPopupConfig());
        return true;
    }

    private void EndFreeChest()
    {
        if (replaced == null) return;
        chestsContainer.Child("Chest_" + FreeChest)?.Get<ShopChestLi>()?.data = replaced;
        replaced = null;
    }
}
