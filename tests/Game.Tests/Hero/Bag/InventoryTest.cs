using Engine;

namespace Game.Tests;

/// <summary>Shows the bag in a panel like that of the hero screen.</summary>
public abstract class InventoryTest : ServerTest
{
    protected InventoryTest()
    {
        Files.CopyConfiguration();
        var screen = Layouts.Read("hero", """
            <Node inset="0"><Box inset="0" fill="#1F4F6B #163447" />
              <Panel right="24" left="48%" top="84" bottom="24"><Node name="Bag" inset="14" /></Panel>
            </Node>
            """)!.Create(Scene.Find("Default"));
        Page = Layouts.Find("Hero/Bag/Inventory")!.Create<InventoryPage>(screen.Find("Bag"))!;
        Page.Init();
    }

    protected InventoryPage Page { get; }

    /// <summary>The visible cells in their order; those of free places are empty.</summary>
    protected List<ItemSlot> Cells
    {
        get
        {
            var cells = new List<ItemSlot>();
            while (Page.inventoryItemsContainer.Find(cells.Count) is { } cell)
                cells.Add(cell.Get<ItemSlot>()!);
            return cells;
        }
    }

    /// <summary>The content of the cells in short.</summary>
    protected string CellContents => string.Join(' ', Cells.Where(static cell => !cell.empty).Select(Describe));

    private static string Describe(ItemSlot cell) => cell.kind switch
    {
        ItemLookKind.item => cell.itemData!.id.ToString(),
        ItemLookKind.skin => "skin" + cell.skinData!.id,
        ItemLookKind.pet => cell.petData!.key,
        ItemLookKind.rune => cell.runeData!.key,
        _ => $"{cell.gemData!.keyword}x{cell.CountFreeGems}",
    };

    protected static CharacterItemData Item(int id, string slot = "weapon", string rarity = "common", bool worn = false) =>
        new() { id = id, slottype = slot, rarity = rarity, itemkey = $"{slot}_kitchen", is_wearing = worn };

    /// <summary>Lets the hero arrive as with the server's answer.</summary>
    protected static CharacterData Send(CharacterData hero)
    {
        OwnHero.Load(hero);
        AppData.Version++;
        Frames(1, seconds: 0);
        return hero;
    }

    protected List<string> Tabs =>
    [
        .. from tab in Page.sortingPanel.sortingPanelMenuArr
           where tab.Node.IsShown
           select tab.Node.Name,
    ];
}
