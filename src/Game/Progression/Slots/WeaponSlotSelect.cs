namespace Game;

/// <summary>The panel of a gear item, with the worn item and the selected one side by side.</summary>
public class WeaponSlotSelect : SlotSelect
{
    public Button wearButton = null!;
    public Button recycleButton = null!;

    /// <summary>Shown instead of the buttons for the worn item.</summary>
    public Node wearedLabel = null!;

    /// <summary>Shown if the hero's level is too low for the selected item.</summary>
    public Node wearedDisabledLabel = null!;

    /// <summary>The item that the hero wears in this slot.</summary>
    public ItemCard worn = null!;

    /// <summary>The selected item, if it isn't the worn one.</summary>
    public ItemCard chosen = null!;

    /// <summary>Shown instead of <see cref="worn"/> if the slot is empty.</summary>
    public Node nothingWorn = null!;

    /// <summary>
    /// Shown instead of <see cref="chosen"/> while the worn item is selected, if there are others for the slot.
    /// </summary>
    public Node compareHint = null!;

    /// <summary>Shown instead of <see cref="compareHint"/> if there are no others.</summary>
    public Node chestsHint = null!;

    public override void UpdateSlot(ItemSlot slot)
    {
        if (slot.itemData is not { } item)
            return;
        var alternatives = AppData.items.FindAll(other => other.slottype == item.slottype);
        var wornItem = item.is_wearing ? item : alternatives.Find(static other => other.is_wearing);

        worn.Node.Active = wornItem != null;
        nothingWorn.Active = wornItem == null;
        if (wornItem != null)
            worn.Show(wornItem);
        chosen.Node.Active = !item.is_wearing;
        if (!item.is_wearing)
            chosen.Show(item);
        compareHint.Active = item.is_wearing && alternatives.Count > 1;
        chestsHint.Active = item.is_wearing && alternatives.Count <= 1;

        wearedLabel.Active = item.is_wearing;
        wearedDisabledLabel.Active = item.locked;
        ShowButton(wearButton, WeaponWearAction, item, !item.is_wearing);
        wearButton.Interactable = !item.locked;
        ItemComparison.Of(item).ShowOn(wearButton.Node);
        wearButton.Refused.ReplaceAll(() => WeaponWearAction?.Invoke(item));
        ShowButton(recycleButton, WeaponRecycleAction, item, !item.is_wearing);
    }
}
