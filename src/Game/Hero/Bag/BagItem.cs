using static Game.InventoryPage;

namespace Game;

/// <summary>Something that takes a cell in the bag: an unworn thing of the hero, or a stack of equal gems.</summary>
/// <param name="Record">The thing's own record; for gems a list of them.</param>
public sealed record BagItem(InventoryShownType Kind, object Record)
{
    /// <summary>Everything the hero owns and doesn't wear, in the order of the hero's lists; gems come last.</summary>
    public static List<BagItem> ListItems(CharacterData hero) =>
    [
        .. hero.runes.Where(static rune => !rune.is_wearing).Select(static rune => new BagItem(InventoryShownType.Rune, rune)),
        .. hero.pets.Where(static pet => !pet.is_wearing).Select(static pet => new BagItem(InventoryShownType.Pet, pet)),
        .. hero.skins.Where(static skin => !skin.is_wearing).Select(static skin => new BagItem(InventoryShownType.Skin, skin)),
        .. (hero.items ?? []).Where(static item => !item.is_wearing).Select(static item => new BagItem(InventoryShownType.Weapon, item)),
        .. (hero.gemsData?.gems ?? []).Where(static gem => !gem.is_binded).GroupBy(static gem => (gem.keyword, gem.rarity, gem.level))
            .Select(static stack => new BagItem(InventoryShownType.Gem, stack.ToList())),
    ];

    /// <summary>Sorts the hero's own lists: gear by rarity, slot and value, runes by rarity.</summary>
    public static void Sort(CharacterData hero)
    {
        hero.items?.Sort(static (a, b) => SortKey(a) != SortKey(b) ? SortKey(a) - SortKey(b) : a.value != b.value ? b.value - a.value : a.id - b.id);
        hero.runes.Sort(static (a, b) => Misc.getRarityIdx(b.rarity) - Misc.getRarityIdx(a.rarity));

        static int SortKey(CharacterItemData item) => Misc.getSlotIdx(item.slottype) - Misc.getRarityIdx(item.rarity);
    }

    public void ShowIn(ItemSlot cell)
    {
        switch (Kind)
        {
            case InventoryShownType.Rune:
                cell.runeData = (RuneItemData)Record;
                break;
            case InventoryShownType.Pet:
                cell.petData = (PetItemData)Record;
                break;
            case InventoryShownType.Skin:
                cell.skinData = (CharacterItemData)Record;
                break;
            case InventoryShownType.Gem:
                cell.SetGems((List<GemItemData>)Record);
                break;
            default:
                var item = (CharacterItemData)Record;
                cell.itemData = item;
                cell.better = ItemComparison.Of(item).IsBetter;
                break;
        }
    }

    /// <summary>Opens the screen with its details.</summary>
    public void OpenInfo(CharacterData owner)
    {
        var screens = PopupManager.Instance;
        switch (Record)
        {
            case RuneItemData rune:
                screens.Open(PopupType.RUNE_INFO, new RuneInfoOpenData { itemData = rune, isShowButton = true });
                break;
            case PetItemData pet:
                screens.Open(PopupType.PET_INFO, new PetInfoOpenData { petData = pet, characterData = owner });
                break;
            case List<GemItemData> stack:
                screens.Open(PopupType.GEM_INFO, new GemInfoOpenData { gemData = stack[0], isShowButton = true, gemsHandlerData = owner.gemsData });
                break;
            case CharacterItemData skin when Kind == InventoryShownType.Skin:
                screens.Open(PopupType.SKIN_INFO, new SkinInfoOpenData { itemData = skin, isShowButton = true });
                break;
            case CharacterItemData item:
                screens.Open(PopupType.ITEM_INFO, new ItemInfoOpenData { itemData = item, gemsHandlerData = owner.gemsData, isShowButton = true });
                break;
        }
    }
}
