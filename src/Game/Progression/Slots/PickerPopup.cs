namespace Game;

/// <summary>
/// Lets the player choose among his things on the right, while the hero's figures stay in sight on the left. A panel tells
/// about the selected one and offers what can be done with it.
/// </summary>
public abstract class PickerPopup : Popup
{
    /// <summary>Fewer things leave empty places, which show that there is more to win.</summary>
    private const int LeastCells = 6;

    /// <summary>Where the panel stands.</summary>
    public Node typeItemBox = null!;

    public Scroll list = null!;
    public Node itemsBox = null!;
    public Template itemSlot = null!;
    public Node emptyHint = null!;

    /// <summary>The hero screen, if the list lies over it.</summary>
    protected static CharactersController? characterPopup => PopupManager.Instance?.GetPopup<CharactersController>();

    protected List<ItemSlot> itemSlots { get; } = [];

    protected ItemSlot? selectedSlot { get; private set; }

    protected SlotSelect slotSelect { get; set; } = null!;

    public override void OnShow() => SetBackground(true);

    /// <summary>A tap beside the list closes it. On another place of the hero it opens that one at once.</summary>
    public void CloseBeside()
    {
        var place = Pointer.Position;
        BeforeClose();
        if (Pointer.Find(place) is not Button button) return;
        for (var above = button.Node; above != null; above = above.Parent)
            if (above.Name == "HeroPanel") button.Press();
    }

    public void OpenChests() => Workplaces.OpenChests();

    public abstract void BeforeClose();

    protected abstract void SetBackground(bool state);

    protected override void OnDisable() => SetBackground(false);

    protected ItemSlot CreateSlot()
    {
        var slot = itemSlot.Create<ItemSlot>(itemsBox)!;
        itemSlots.Add(slot);
        slot.onClickAction = () => SelectItem(slot);
        return slot;
    }

    protected void RemoveList()
    {
        itemsBox.DestroyChildren();
        itemSlots.Clear();
        selectedSlot = null;
    }

    /// <summary>Ends a new list: empty places for what is missing, and the first thing is selected.</summary>
    protected void CompleteList(string icon)
    {
        for (var i = itemSlots.Count; i < LeastCells; i++) itemSlot.Create<ItemSlot>(itemsBox)!.emptySlot(icon);
        typeItemBox.Active = itemSlots.Count > 0;
        emptyHint.Active = itemSlots.Count == 0;
        list.Offset = 0;
        if (itemSlots.Count > 0) SelectItem(itemSlots[0]);
    }

    protected virtual void SelectItem(ItemSlot slot)
    {
        if (slot == selectedSlot) return;
        selectedSlot?.selected = false;
        selectedSlot = slot;
        slot.selected = true;
        slot.ClearIsNew();
        slotSelect.UpdateSlot(slot);
    }
}
