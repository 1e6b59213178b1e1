namespace Game;

/// <summary>
/// Tells about one thing in full and offers what can be done with it. What the buttons do is up to the screen that the panel
/// stands on; where nothing is to be done, there is no button.
/// </summary>
public abstract class SlotSelect : Component
{
    public Box titleImage = null!;
    public Label titleText = null!;
    public Label rarityText = null!;

    public Action<CharacterItemData>? WeaponWearAction { get; set; }
    public Action<CharacterItemData>? WeaponRecycleAction { get; set; }
    public Action<RuneItemData>? RuneWearAction { get; set; }
    public Action<RuneItemData>? RuneUnwearAction { get; set; }
    public Action<RuneItemData>? RuneUpgradeAction { get; set; }
    public Action<PetItemData>? PetUpgradeAction { get; set; }
    public Action<PetItemData>? PetLeaveAction { get; set; }
    public Action<PetItemData>? PetSetAction { get; set; }
    public Action<CharacterItemData>? SkinWearAction { get; set; }
    public Action<CharacterItemData>? SkinUnwearAction { get; set; }
    public Action<GemItemData>? GemBindAction { get; set; }
    public Action<GemItemData>? GemUnbindAction { get; set; }
    public Action<GemItemData>? GemRecycleAction { get; set; }
    public Action<GemItemData>? GemUpgradeAction { get; set; }

    /// <summary>Shows what the cell holds. An empty cell changes nothing.</summary>
    public abstract void UpdateSlot(ItemSlot slot);

    protected void ShowTitle(string name, string rarity)
    {
        titleText.Text = name;
        rarityText.Text = Misc.GetRarityName(rarity);
        titleImage.Fill = Layouts.Color(rarity);
    }

    /// <summary>Shows a button if there is something to do, and if it is the time for it.</summary>
    protected static void Offer<T>(Button button, Action<T>? action, T thing, bool fits = true)
    {
        button.Node.Active = fits && action != null;
        button.Click.Set(() => action?.Invoke(thing));
    }
}
