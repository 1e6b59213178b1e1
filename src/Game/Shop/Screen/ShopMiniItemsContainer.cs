namespace Game;

/// <summary>Packs of resources in two rows.</summary>
public class ShopMiniItemsContainer : Component
{
    private const int Rows = 2;

    public int columnsCount = 3;

    public Template itemTemplate = null!;
    public Template emptyTemplate = null!;

    public int Room => Rows * columnsCount - Node.Children.Count;

    public void Add(string resource, SettingsShop2ResItem pack) => itemTemplate.Create<ShopResourceItem>(Node)!.Show(resource, pack);

    /// <summary>Fills the free cells with empty boxes.</summary>
    public void Complete()
    {
        while (Room > 0) emptyTemplate.Create(Node);
    }
}
