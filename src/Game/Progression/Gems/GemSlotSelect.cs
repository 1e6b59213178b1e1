namespace Game;

public class GemSlotSelect : ThingSlotSelect
{
    public Button wearButton = null!;
    public Button unwearButton = null!;
    public Button recycleButton = null!;

    /// <summary>For gems of the highest level: two of them make a rarer one.</summary>
    public Button mergeButton = null!;

    public override void UpdateSlot(ItemSlot slot)
    {
        if (slot.gemData is not { } gem) return;
        if (slot != picture)
        {
            picture.ClearGems();
            picture.AddGemData(gem);
        }
        (picture.weared, picture.isNew) = (false, false);
        ShowTitle(Misc.GetGemName(gem.keyword), gem.rarity);
        ShowText("", gem.level, Misc.GetGemDescription(gem));

        var isHighest = gem.level == AppSettings.gems.gems_max_level;
        Offer(wearButton, GemBindAction, gem, !gem.is_binded);
        Offer(unwearButton, GemUnbindAction, gem, gem.is_binded);
        Offer(recycleButton, GemRecycleAction, gem, !gem.is_binded);
        OfferUpgrade(GemUpgradeAction, gem, AppSettings.permits.lvl_jewelry, !isHighest);
        Offer(mergeButton, GemUpgradeAction, gem, isHighest && !gem.is_binded && !upgradeLockButton!.Node.Active);
    }
}
