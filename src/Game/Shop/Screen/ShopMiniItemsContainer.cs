namespace Game;

/// <summary>Packs of resources in two rows.</summary>
public class ShopMiniItemsContainer : Component
{
    private const int Rows = 2;

    public int columnsCount = 3;

    public Template itemTemplate = null!;
    public Template emptyTemplate = null!;

    public int FreeCells => Rows * columnsCount - Node.Children.Count;

    public void Add(string resource, SettingsShop2ResItem pack) =>
        itemTemplate.Create<ShopResourceItem>(Node)!.Show(resource, pack);

    /// <summary>Fills the free cells with empty boxes.</summary>
    public void FillFreeCells()
    {
        while (FreeCells > 0)
            emptyTemplate.Create(Node);
    }
}
