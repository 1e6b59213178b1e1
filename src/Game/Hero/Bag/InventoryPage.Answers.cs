namespace Game;

/// <summary>The answers that change what is in the bag.</summary>
public partial class InventoryPage
{
    private readonly List<Action> ends = [];

    /// <summary>Begins to listen. To be called before the hero is asked for.</summary>
    public void Init()
    {
        DeInit();
        Hear<CharacterData>(Build);
        Hear<BuyExtraSlotsData>(_ => OnSlotsBought());
        Hear<BreakToPartsData>(OnRecycled);

        // The hero's record is changed where the answers are read.
        Follow<ClearNewItemData>();
        Follow<ClearNewSkinData>();
        Follow<ClearNewRuneData>();
        Follow<ClearNewPetData>();
        Follow<ClearNewGemData>();
        Follow<CharacterWearData>();
        Follow<RuneWearData>();
        Follow<HirePetPetData>();
        Follow<DismissPetData>();
        Follow<SkinWearData>();
        Follow<SkinUnwearData>();
        Follow<GemBindData>();
        Follow<GemUnbindData>();
        Follow<GemDiffuseData>();
    }

    public void DeInit()
    {
        foreach (var end in ends) end();
        ends.Clear();
    }

    protected override void OnDestroy() => DeInit();

    private void Hear<T>(Action<T> react) where T : class
    {
        EventHolder<T>.Add(react);
        ends.Add(() => EventHolder<T>.Remove(react));
    }

    /// <summary>Shows anew what is in the bag.</summary>
    private void Follow<T>() where T : class => Hear<T>(_ => ResetSlotPanel());

    private void OnSlotsBought()
    {
        ResetSlotPanel();
        HintsController.Instance?.show(JsonLocalization.Localize("Popup.Inventory.Hint_slots_bought"));
    }

    private void OnRecycled(BreakToPartsData data)
    {
        // An answer that comes again finds nothing any more.
        if (owned.Find(thing => thing is { Kind: InventoryShownType.Weapon, Thing: CharacterItemData item } && item.id == data.idBreak) is not { } broken) return;
        ShowRecycled((CharacterItemData)broken.Thing, data.part);
        ResetSlotPanel();
        HintsController.Instance?.show(JsonLocalization.Localize("Popup.Recycle.Hint_recycled_" + data.rarity));
        GuideController.Instance?.doNextGuideStep(Screen?.GetPopupConfig());
    }
}
