namespace Game;

/// <summary>
/// The answers that change what is in the bag. Each names the things it is about: one that comes again, or late, finds
/// them as they are.
/// </summary>
public partial class InventoryPage
{
    private readonly List<Action> ends = [];

    /// <summary>Begins to listen. To be called before the hero is asked for.</summary>
    public void Init()
    {
        DeInit();
        Hear<CharacterData>(Build);
        Hear<BuyExtraSlotsData>(OnSlotsBought);
        Hear<BreakToPartsData>(OnRecycled);

        HearOf<ClearNewItemData>(static (hero, data) => Item(hero.items, data.id)?.is_new = false);
        HearOf<ClearNewSkinData>(static (hero, data) => Item(hero.skins, data.id)?.is_new = false);
        HearOf<ClearNewRuneData>(static (hero, data) => Rune(hero, data.key)?.is_new = false);
        HearOf<ClearNewPetData>(static (hero, data) => Pet(hero, data.key)?.is_new = false);
        HearOf<ClearNewGemData>(static (hero, data) => hero.gemsData?.GetById(data.id)?.is_new = false);

        HearOf<CharacterWearData>(static (hero, data) => Wear(hero.items, data.idWear));
        HearOf<RuneWearData>(static (hero, data) =>
        {
            if (Rune(hero, data.rune) is not { } rune) return;
            foreach (var other in hero.runes)
                if (other.slottype == rune.slottype) other.is_wearing = other == rune && !data.unwear;
        });
        HearOf<HirePetPetData>(static (hero, data) =>
        {
            if (Pet(hero, data.pet) is not { } pet) return;
            foreach (var other in hero.pets) other.is_wearing = other == pet;
        });
        HearOf<DismissPetData>(static (hero, data) => Pet(hero, data.pet)?.is_wearing = false);
        HearOf<SkinWearData>(static (hero, data) =>
        {
            Wear(hero.skins, data.idWear);
            UpdateWornSkins(hero);
        });
        HearOf<SkinUnwearData>(static (hero, data) =>
        {
            if (data.done) Item(hero.skins, data.idUnwear)?.is_wearing = false;
            UpdateWornSkins(hero);
        });

        // The gems themselves are changed where their answers are read.
        Hear<GemBindData>(_ => ResetSlotPanel());
        Hear<GemUnbindData>(_ => ResetSlotPanel());
        Hear<GemDiffuseData>(_ => ResetSlotPanel());
    }

    public void DeInit()
    {
        foreach (var end in ends) end();
        ends.Clear();
    }

    protected override void OnDestroy() => DeInit();

    private static CharacterItemData? Item(List<CharacterItemData>? things, int id) => things?.Find(thing => thing.id == id);

    /// <summary>Of each slot one is worn. The answer names the one before, but not when the question had to be repeated.</summary>
    private static void Wear(List<CharacterItemData>? things, int id)
    {
        if (Item(things, id) is not { } worn) return;
        foreach (var other in things!)
            if (other.slottype == worn.slottype) other.is_wearing = other == worn;
    }

    private static RuneItemData? Rune(CharacterData hero, string key) => hero.runes.Find(rune => rune.key == key);

    private static PetItemData? Pet(CharacterData hero, string key) => hero.pets.Find(pet => pet.key == key);

    private static void UpdateWornSkins(CharacterData hero) =>
        AppData.profileData.skins = hero.skins.FindAll(static skin => skin.is_wearing);

    private void Hear<T>(Action<T> react) where T : class
    {
        EventHolder<T>.Add(react);
        ends.Add(() => EventHolder<T>.Remove(react));
    }

    /// <summary>Changes the hero's record and shows what has become of it.</summary>
    private void HearOf<T>(Action<CharacterData, T> change) where T : class => Hear<T>(data =>
    {
        if (characterData == null) return;
        change(characterData, data);
        ResetSlotPanel();
    });

    private void OnSlotsBought(BuyExtraSlotsData data)
    {
        if (characterData == null) return;
        (characterData.invent_limit, characterData.invent_buy_cnt) = (data.invent_limit, data.invent_buy_cnt);
        if (data.coins >= 0) AppData.setCoins(data.coins, "Inventory slots", "ExtraSlots");
        if (data.ruby >= 0) AppData.setRuby(data.ruby, "Inventory slots", "ExtraSlots");
        ResetSlotPanel();
        HintsController.Instance?.show(JsonLocalization.Localize("Popup.Inventory.Hint_slots_bought"));
    }

    private void OnRecycled(BreakToPartsData data)
    {
        if (characterData is not { items: { } items } || Item(items, data.idBreak) is not { } item) return;
        ShowRecycled(item, data.part);
        items.Remove(item);
        ResetSlotPanel();
        HintsController.Instance?.show(JsonLocalization.Localize("Popup.Recycle.Hint_recycled_" + data.rarity));
        GuideController.Instance?.doNextGuideStep(Screen?.GetPopupConfig());
    }
}
