using Engine;

namespace Game.Tests;

/// <summary>The player's own hero of level 20, with items, runes, pets, skins and gems.</summary>
public abstract class FullBagTest : ServerTest
{
    protected FullBagTest()
    {
        Files.CopyConfiguration();
        Hero = ExampleHeroes.CreateHero(bag: 40);
        AppData.profileData.profile.level = 20;
        AppData.profileData.profile.skin = "gorvin";
        Hero.pets.Add(new() { key = "pet_vampire", rarity = "alien", is_wearing = true, level = 3 });
        Hero.pets.Add(new() { key = "pet_carnival", rarity = "legendary", is_new = true });
        Hero.skins.Add(new() { id = 950, keyword = "disco", slottype = "armor", rarity = "epic", is_wearing = true });
        OwnHero.Load(Hero);
        Own(new() { id = 901, keyword = "attack", rarity = "legendary", level = 9, is_binded = true });
    }

    protected CharacterData Hero { get; }

    protected static void Own(GemItemData gem) => AppData.gems.Add(gem);

    /// <summary>The names of the visible buttons, in their order.</summary>
    protected static string Buttons(Popup popup) => string.Join(' ',
        from button in popup.Node.FindAllBelow<Button>()
        where button.Node.IsShown && button.Node.Name.StartsWith("Button")
        select button.Node.Name["Button".Length..]);

    protected static void TapButton(Popup popup, string name) => Tap(popup.Node.Find("Button" + name)!);

    protected static void SelectCell(PickerPopup popup, int index) => Tap(Cell(popup, index).Node);

    protected static ItemSlot Cell(PickerPopup popup, int index) => popup.itemsBox.Children[index].FindBelow<ItemSlot>()!;

    /// <summary>The number of cells that aren't empty.</summary>
    protected static int CountItems(PickerPopup popup) =>
        popup.itemsBox.Children.Count(static cell => !cell.FindBelow<ItemSlot>()!.empty);
}
