namespace Game;

/// <summary>What the player can do with an item before he goes on: wear it, recycle it, or have it rolled anew.</summary>
public partial class ItemScreenPopup : IGuidedScreen
{
    /// <summary>Seconds in which he sees that he wears it.</summary>
    private const double WornSeconds = 1.1;

    /// <summary>And those in which he sees what is left of it.</summary>
    private const double RecycledSeconds = 0.9;

    /// <summary>What the player wants to wear, until the server has agreed.</summary>
    private CharacterItemData? currentItem;

    /// <summary>What is being rolled anew.</summary>
    private int rerolledId;

    /// <summary>The guide waits for the answer that the item is worn.</summary>
    private bool isGuideWaiting;

    private ChestItemScreen? ItemCard => card as ChestItemScreen;

    public bool startGuide(SettingsGuideItem step)
    {
        if (ItemCard is not { IsRecommended: true, itemWeared: false }) return false;
        enableGuideButtons(true);
        return true;
    }

    public void enableGuideButtons(bool enable) => ItemCard?.SetGuided(enable);

    private void ListenForItems()
    {
        this.Listen<CharacterWearData>(worn => OnWorn(worn.idWear));
        this.Listen<RerollNewItemData>(rolled => OnRerolled(rolled.item));
        this.Listen<BreakToPartsData>(broken => OnRecycled(broken));
        this.ListenToAnswer("getFullReroll", _ => ItemCard?.ShowReroll());
    }

    private ChestItemScreen CreateItemCard(CharacterItemData item)
    {
        var created = Layouts.Find("Awards/Reveal/Item")!.Create<ChestItemScreen>(chestContainer)!;
        // One that comes again, rolled anew, was won only once.
        if (item is { set_id: > 0, allowAutowear: true }) Misc.incItemWinsCount(item.itemkey);
        // It may have come with the profile already, and be worn.
        item.is_wearing = Misc.IsWorn(item);
        AppData.updateItem(item);
        created.onWear = Wear;
        created.onRecycle = static item => ItemRecycling.Recycle(item);
        created.onReroll = Reroll;
        created.Show(item);
        // The next thing for this slot is compared with it.
        if (created.itemWeared) OwnHero.Wear(item);
        return created;
    }

    private void Wear(CharacterItemData item)
    {
        // Whatever the server says, the player can go on.
        isGuideWaiting = ItemCard is { IsGuided: true };
        enableGuideButtons(false);
        currentItem = item;
        Wearing.Wear(item);
    }

    private void Reroll(CharacterItemData item)
    {
        rerolledId = item.id;
        var id = item.id.ToString();
        var kind = Misc.getRerollKind(item);
        var isFree = Misc.getStoreData("full_reroll", kind) is { var: > 0 };
        networkController?.doRequest("rerollNewItem", "hero/reroll_item", new() { ["id"] = id, ["type"] = "full" }, sendData: new() { ["kind"] = kind },
            spendResources: new() { ruby = isFree ? 0 : Misc.getFullRerollPrice(kind) });
    }

    private void OnWorn(int id)
    {
        if (currentItem is not { } item || item.id != id) return;
        currentItem = null;
        if (isGuideWaiting) GuideController.Instance?.setGuideDone();
        isGuideWaiting = false;
        // Who was in a hurry sees the next thing by now.
        if (ItemCard is not { } worn || worn.itemData != item) return;
        worn.ShowPutOn();
        soundManager?.Play("Wear");
        GoOnAfterSeconds(WornSeconds, worn);
    }

    private void GoOnAfterSeconds(double moment, ChestItemScreen shown) => Run(async steps =>
    {
        await steps.RealSeconds(moment);
        if (card == shown) shown.onNextButtonClick();
    });

    /// <summary>The item comes anew in place of the old one. If the player has gone on meanwhile, it comes next.</summary>
    private void OnRerolled(CharacterItemData item)
    {
        if (item.id == 0 || item.id != rerolledId) return;
        rerolledId = 0;
        item.allowAutowear = false;
        items.Insert(0, item);
        var place = chestItems.FindIndex(old => old.id == item.id);
        if (place >= 0) chestItems[place] = item;
        if (ItemCard?.itemData.id == item.id) ShowNextItem();
    }

    /// <summary>The way from here to the shop leads on to a full bag. What he has recycled there doesn't come back.</summary>
    private void OnRecycled(BreakToPartsData broken)
    {
        items.RemoveAll(item => item.id == broken.idBreak);
        if (ItemCard is not { } shown || shown.itemData.id != broken.idBreak) return;
        shown.ShowRecycled(broken.part);
        GoOnAfterSeconds(RecycledSeconds, shown);
    }
}
