namespace Game;

/// <summary>The panel of an equipment item: the worn one and the chosen one side by side.</summary>
public class WeaponSlotSelect : SlotSelect
{
    public Button wearButton = null!;
    public Button recycleButton = null!;

    /// <summary>In place of the buttons.</summary>
    public Node wearedLabel = null!;

    public Node wearedDisabledLabel = null!;

    /// <summary>What the hero wears in this place.</summary>
    public ItemCard worn = null!;

    /// <summary>What he could wear instead.</summary>
    public ItemCard chosen = null!;

    /// <summary>In place of what isn't there: a worn item, one to compare with, or any other at all.</summary>
    public Node nothingWorn = null!;

    public Node compareHint = null!;
    public Node chestsHint = null!;

    public override void UpdateSlot(ItemSlot slot)
    {
        if (slot.itemData is not { } item) return;
        var things = (AppData.hero?.items ?? []).FindAll(other => other.slottype == item.slottype);
        var wornItem = item.is_wearing ? item : things.Find(static other => other.is_wearing);
        worn.Node.Active = wornItem != null;
        nothingWorn.Active = wornItem == null;
        if (wornItem != null) worn.Show(wornItem);
        chosen.Node.Active = !item.is_wearing;
        if (!item.is_wearing) chosen.Show(item);
        compareHint.Active = item.is_wearing && things.Count > 1;
        chestsHint.Active = item.is_wearing && things.Count <= 1;

        wearedLabel.Active = item.is_wearing;
        wearedDisabledLabel.Active = item.locked;
        Offer(wearButton, WeaponWearAction, item, !item.is_wearing);
        wearButton.Interactable = !item.locked;
        ItemComparison.Of(item).ColorWearButton(wearButton.Node);
        wearButton.Refused.Set(() => WeaponWearAction?.Invoke(item));
        Offer(recycleButton, WeaponRecycleAction, item, !item.is_wearing);
    }
}
