namespace LocalServer;

/// <summary>The chest that a clan fills together.</summary>
internal static class ClanChestPaths
{
    public static readonly PathTable Table = new()
    {
        { "clans/chest", Load },
        { "clans/chest_collect", Collect },
    };

    /// <summary>Who has left his clan may still have a chest to open.</summary>
    private static ClanChestPageData Load(Request request)
    {
        var (clan, rank) = request.FindClan() is var (own, level) ? (own.Id, level) : (0, 0);
        return new() { id = clan, priv_lvl = rank, chest = request.Chests().Send(request.Player) };
    }

    /// <summary>Without a chest to open, the answer is one without items.</summary>
    private static Chest Collect(Request request)
    {
        var answer = new Chest();
        if (request.Chests().Take(request.Player) is > 0 and var level)
            new Grant(request, answer).Add("chest", ClanChests.Key + level);
        return answer;
    }
}
