namespace Game;

public class RuneSlotSelect : ThingSlotSelect
{
    public Button wearButton = null!;
    public Button unwearButton = null!;

    /// <summary>There is a rune for this slot that the player hasn't seen yet.</summary>
    public Node runeSwitchWearNotification = null!;

    public override void UpdateSlot(ItemSlot slot)
    {
        if (slot.runeData is not { } rune) return;
        picture.runeData = rune;
        picture.isNew = false;
        ShowTitle(Misc.GetRuneName(rune.key), rune.rarity);
        ShowText(Misc.GetSlotName(rune.slottype), rune.level, Misc.GetRuneDescription(rune));
        runeSwitchWearNotification.Active = IndicatorsManager.Instance?.getIndicatorState("runes_" + rune.slottype) == true;
        Offer(wearButton, RuneWearAction, rune, !rune.is_wearing);
        Offer(unwearButton, RuneUnwearAction, rune, rune.is_wearing);
        OfferUpgrade(RuneUpgradeAction, rune, AppSettings.permits.lvl_workshop);
    }
}
