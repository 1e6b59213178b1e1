namespace LocalServer;

/// <summary>The chest that a clan fills together.</summary>
internal static class ClanChestPaths
{
    public static readonly PathTable Table = new()
    {
        { "clans/chest", Load },
        { "clans/chest_collect", Collect },
    };

    /// <summary>A player without a clan may still have a chest to open from the clan he has left.</summary>
    private static ClanChestPageData Load(Request request)
    {
        var (clan, rank) = request.FindClan() is var (own, ownRank) ? (own.Id, ownRank) : (0, 0);
        return new() { id = clan, priv_lvl = rank, chest = request.ClanChests().ToData(request.Player) };
    }

    /// <summary>If there is no chest to open, the answer has no items.</summary>
    private static Chest Collect(Request request)
    {
        var answer = new Chest();
        if (request.ClanChests().TakeReadyChest(request.Player) is > 0 and var level)
            new Grant(request, answer).Add("chest", ClanChests.KeyPrefix + level);
        return answer;
    }
}
