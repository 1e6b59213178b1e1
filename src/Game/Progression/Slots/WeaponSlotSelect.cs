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
    public GainPad gainPad = null!;
    public StarRow starRow = null!;
    public Label levelText = null!;
    public ItemStats itemStats = null!;
    public SkillPanel skillPanel = null!;
    public Node gemsContainer = null!;
    public Template gemSelect = null!;

    public override void UpdateSlot(ItemSlot slot)
    {
        if (slot.itemData is not { } item) return;
        ShowTitle(Misc.getItemName(item), item.rarity);
        hitpointImage.Sprite = Misc.getValueSprite(item.slottype);
        hitpointText.Text = Misc.amountText(item.value);
        gainPad.gain = item.is_wearing ? 0 : Misc.getGain(item);
        starRow.stars = item.stars;
        levelText.Text = JsonLocalization.Localize("Popup.Character.Label_item_level", item.level_wmin);
        levelText.Color = Layouts.Color(item.locked ? "red" : "white").Top;
        itemStats.Show(item);
        skillPanel.updateSkill(item, colorize: true);
        ShowSockets(item);

        wearedLabel.Active = item.is_wearing;
        wearedDisabledLabel.Active = item.locked;
        Offer(wearButton, WeaponWearAction, item, !item.is_wearing);
        wearButton.Interactable = !item.locked;
        wearButton.Refused.Set(() => WeaponWearAction?.Invoke(item));
        Offer(recycleButton, Recycle, item, !item.is_wearing);
    }

    private void Recycle(CharacterItemData item)
    {
        if (item.gems.vars.Exists(static socket => socket.id > 0)) HintsController.Instance?.show(JsonLocalization.Localize("Hint.Need_unbind_gem"));
        else WeaponRecycleAction?.Invoke(item);
    }

    private void ShowSockets(CharacterItemData item)
    {
        gemsContainer.DestroyChildren();
        gemsContainer.Active = item.gems.vars.Count > 0;
        for (var i = 0; i < item.gems.vars.Count; i++) CreateGemSlot(item, i);
    }

    private void CreateGemSlot(CharacterItemData item, int index)
    {
        if (gemSelect.Create<GemItemSelect>(gemsContainer) is not { } selector) return;
        var (socket, owned) = (item.gems.vars[index], AppData.hero?.gemsData);
        var gem = socket.id != 0 ? owned?.GetById(socket.id) : null;
        var hasChoice = socket.id != 0 || owned?.HasFree(socket.name) == true;
        selector.Show(socket, gem);
        selector.addLabel?.Active = socket.id == 0 && hasChoice;
        selector.setButton?.Click.Set(() =>
        {
            if (hasChoice) PopupManager.Instance.Open(PopupType.SLOT_GEMS, new SlotGemsOpenData(socket.name, gem, item, index));
            else HintsController.Instance?.show(JsonLocalization.Localize("Hint.No_gem_player"));
        });
    }
}
