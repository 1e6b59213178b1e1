namespace Game;

/// <summary>The panel of an equipment item.</summary>
public class WeaponSlotSelect : SlotSelect
{
    public Button wearButton = null!;
    public Button recycleButton = null!;

    /// <summary>In place of the buttons.</summary>
    public Node wearedLabel = null!;

    public Node wearedDisabledLabel = null!;

    public Image hitpointImage = null!;
    public Label hitpointText = null!;
    public Change gain = null!;
    public StarRow starRow = null!;
    public Label levelText = null!;
    public ItemStats itemStats = null!;
    public SkillPanel skillPanel = null!;
    public Sockets sockets = null!;

    public override void UpdateSlot(ItemSlot slot)
    {
        if (slot.itemData is not { } item) return;
        ShowTitle(Misc.getItemName(item), item.rarity);
        hitpointImage.Sprite = Misc.getValueSprite(item.slottype);
        hitpointText.Text = Misc.amountText(item.value);
        gain.value = item.is_wearing ? 0 : Misc.getGain(item);
        starRow.stars = item.stars;
        levelText.Text = JsonLocalization.Localize("Popup.Character.Label_item_level", item.level_wmin);
        levelText.Color = Layouts.Color(item.locked ? "red" : "white").Top;
        itemStats.Show(item);
        skillPanel.updateSkill(item, colorize: true);
        sockets.Show(item, AppData.hero?.gemsData, isPlayer: true);

        wearedLabel.Active = item.is_wearing;
        wearedDisabledLabel.Active = item.locked;
        Offer(wearButton, WeaponWearAction, item, !item.is_wearing);
        wearButton.Interactable = !item.locked;
        wearButton.Refused.Set(() => WeaponWearAction?.Invoke(item));
        Offer(recycleButton, WeaponRecycleAction, item, !item.is_wearing);
    }
}
