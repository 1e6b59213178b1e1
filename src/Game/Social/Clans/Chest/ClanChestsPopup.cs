namespace Game;

/// <summary>Shows all levels of the clan's chest side by side.</summary>
public class ClanChestsPopup : Popup
{
    public Scroll list = null!;
    public Node itemsContainer = null!;
    public Template itemPrefab = null!;

    public override void OnLoad()
    {
        OnUpdateData();
        CompleteLoad();
    }

    public override void OnUpdateData()
    {
        var chest = popupData?.Get<ClanChestOpenData>()?.chestData ?? new();
        var isWaiting = chest.state == "wait";
        itemsContainer.DestroyChildren();
        Node? focus = null;
        for (var level = 1; level <= chest.levels.Length; level++)
        {
            if (itemPrefab.Create<ClanChestItem>(itemsContainer) is not { } item)
                continue;
            item.Node.Name = chest.key + level;
            item.chestKey = chest.key;
            item.chestLevel = level;
            item.showArrow = level < chest.levels.Length;
            item.current = level == chest.level && !isWaiting;
            item.locked = level == 1 && chest.level == 0 && !isWaiting;
            item.closed = level != chest.level && !item.locked && !isWaiting;
            if (item.current || item.locked || focus == null)
                focus = item.Node;
        }
        if (focus != null)
            Run(steps => Misc.scrollToItem(steps, list, focus));
    }
}
