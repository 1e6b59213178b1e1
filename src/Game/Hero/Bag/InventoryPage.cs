namespace Game;

/// <summary>
/// The bag of the player's hero: all he owns and doesn't wear, by kinds, and the places left. It works on the hero's own
/// record, and shows it anew whenever an answer has changed it.
/// </summary>
public partial class InventoryPage : Component
{
    /// <summary>The tabs are named by these words.</summary>
    public enum InventoryShownType { All = 0, Weapon = 1, Rune = 2, Gem = 3, Pet = 4, Skin = 5 }

    private List<BagItem> owned = [];
    private List<BagItem> shown = [];

    public LongGrid inventoryItemsContainer = null!;
    public Scroll containerScrollRect = null!;
    public SortingPanel sortingPanel = null!;
    public SlotsPanel slotsPanel = null!;

    /// <summary>Says what to do when there is nothing in the bag.</summary>
    public Node emptyHint = null!;

    public CharacterData? characterData { get; private set; }

    public InventoryShownType currentInventoryShownType { get; private set; }

    /// <summary>The places that are taken; may be more than there are.</summary>
    public int countUseSlots => owned.Count;

    public void OnClickButtonSelectInventory(InventoryShownType indexType)
    {
        if (indexType == currentInventoryShownType) return;
        currentInventoryShownType = indexType;
        ShowInventory();
        containerScrollRect.Offset = 0;
    }

    /// <summary>
    /// Brings one of the items into view and lets the guide point at it: the player may do with it what he likes.
    /// False if there is none.
    /// </summary>
    public bool ShowArrowGuide()
    {
        OnClickButtonSelectInventory(InventoryShownType.All);
        var items = shown.FindAll(static thing => thing.Kind == InventoryShownType.Weapon);
        if (items.Count == 0) return false;
        // In a full bag he is to find what he can do without, otherwise what he should put on.
        var found = countUseSlots >= characterData?.invent_limit
            ? items.MinBy(static thing => (Misc.getRarityIdx(((CharacterItemData)thing.Record).rarity), Misc.GetGain((CharacterItemData)thing.Record)))
            : items.MaxBy(static thing => ItemComparison.Of((CharacterItemData)thing.Record) is { CanWear: true } verdict ? verdict.Gain : int.MinValue);
        var index = shown.IndexOf(found!);
        var view = containerScrollRect.Node.Height;
        containerScrollRect.Offset = Math.Clamp(inventoryItemsContainer.TopOf(index) - view / 2, 0, containerScrollRect.End);
        if (inventoryItemsContainer.Find(index) is not { } cell || GuideController.Instance is not { } guide) return false;
        // From the right, the window's edge would cut off the hand of the last column.
        guide.showArrow(cell, "LeftTop", Screen?.GetPopupConfig());
        return true;
    }

    public void BuySlots() => NetworkController.Instance?.doRequest("buyExtraSlots", "hero/enlarge_inv",
        spendResources: new() { ruby = slotsPanel.slot_ruby_price });

    /// <summary>There may be other things in it than before.</summary>
    public void Refresh()
    {
        if (characterData is { } hero) ShowHero(hero);
    }

    private Popup? Screen => Node.Above<Popup>();

    /// <summary>The hero has come, for the first time or changed by another of his screens.</summary>
    private void ShowHero(CharacterData hero)
    {
        if (!hero.isMy) return;
        characterData = hero;
        BagItem.Sort(hero);
        ResetSlotPanel();
    }

    private void ResetSlotPanel()
    {
        if (characterData == null) return;
        owned = BagItem.ListItems(characterData);
        UpdateMenu();
        UpdateSlotsPanel(characterData);
        ShowInventory();
    }

    /// <summary>A tab for each kind that there is something of. One alone needs none.</summary>
    private void UpdateMenu()
    {
        var kinds = owned.Select(static thing => thing.Kind).Distinct().ToList();
        sortingPanel.HideAllMenu();
        if (kinds.Count < 2 || !kinds.Contains(currentInventoryShownType)) currentInventoryShownType = InventoryShownType.All;
        if (kinds.Count < 2) return;
        foreach (var kind in kinds.Append(InventoryShownType.All)) sortingPanel.ShowMenu(kind.ToString());
    }

    private void UpdateSlotsPanel(CharacterData hero)
    {
        var global = AppSettings.global;
        slotsPanel.SetCountBuySlots(global.invent_enlarge_items_cnt);
        slotsPanel.currentValue = countUseSlots;
        slotsPanel.max = hero.invent_limit;
        slotsPanel.slot_ruby_price = global.GetPriceSlots(hero.invent_buy_cnt);
        if (hero.invent_limit >= global.invent_max_items_cnt) slotsPanel.HideBuySlots();
    }

    /// <summary>What belongs to the chosen tab, and after it the places that are free.</summary>
    private void ShowInventory()
    {
        sortingPanel.SetMenuTo(currentInventoryShownType.ToString());
        shown = currentInventoryShownType == InventoryShownType.All ? owned : owned.FindAll(thing => thing.Kind == currentInventoryShownType);
        emptyHint.Active = countUseSlots == 0;
        inventoryItemsContainer.Show(shown.Count + Math.Max(0, (characterData?.invent_limit ?? 0) - countUseSlots), Fill);
    }

    private void Fill(Node node, int index)
    {
        var cell = node.Get<ItemSlot>()!;
        node.Get<Button>()!.Enabled = index < shown.Count;
        if (index >= shown.Count)
        {
            cell.emptySlot("");
            return;
        }
        var thing = shown[index];
        thing.ShowIn(cell);
        cell.onClickAction = () => thing.OpenInfo(characterData!);
    }

    /// <summary>The item goes to pieces where it lies, and the parts rise from it.</summary>
    private void ShowRecycled(CharacterItemData item, WorkshopPartData? part)
    {
        var index = shown.FindIndex(thing => thing.Record == item);
        if (index < 0 || inventoryItemsContainer.Find(index) is not { Shown: true } cell || Recycled.Create(Node) is not { } effect) return;
        effect.Node.WorldPosition = cell.WorldPosition;
        effect.Show(item, part);
    }
}
