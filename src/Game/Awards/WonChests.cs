namespace Game;

/// <summary>
/// Chests that fights have brought. They come with the profile and are opened before anything else is seen. The server
/// gives what is in them when it hears that the lid was lifted; a game that ends before that shows them at its next start.
/// </summary>
internal static class WonChests
{
    /// <summary>A profile that was under way when the lid was lifted still brings the chest.</summary>
    private static readonly HashSet<(int Player, int Chest)> opened = [];

    public static void Show(List<WonChest> chests)
    {
        var screens = PopupManager.Instance;
        var seen = screens.GetDataPopups(PopupType.ITEM_SCREEN).SelectMany(static screen => screen.Get<ItemScreenOpenData>()?.items ?? []).ToHashSet();
        var waiting = chests.FindAll(chest => !opened.Contains((AppData.myId, chest.id)) && !seen.Any(item => IsChest(item) && item.id == chest.id));
        if (waiting.Count > 0) screens.Open(PopupType.ITEM_SCREEN, new ItemScreenOpenData { items = [.. waiting.SelectMany(Things)] });
    }

    /// <param name="id">0 for a chest whose things the player has already.</param>
    public static void Open(int id)
    {
        if (id > 0 && opened.Add((AppData.myId, id)))
            NetworkController.Instance?.doBackgroundRequest("openWonChest", "chests/open", new() { ["id"] = id.ToString() });
    }

    private static bool IsChest(CharacterItemData item) => item.slottype == "chest_open";

    private static IEnumerable<CharacterItemData> Things(WonChest chest)
    {
        var closed = ItemScreen.createItem("Chest", 0, chest.chest)!;
        closed.id = chest.id;
        return chest.chest_items.Prepend(closed);
    }
}
