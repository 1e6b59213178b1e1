namespace LocalServer;

/// <summary>
/// The clans of computer players, which exist before any player founds one: "content/chatter/clans.json". Players can join them
/// like any other clan.
/// </summary>
internal static class ComputerClans
{
    /// <summary>Name of the record which says that the clans were created.</summary>
    private const string CreatedRecord = "company";

    /// <summary>A clan's id is its index in this list plus 1.</summary>
    public static readonly List<ComputerClan> All = Json.Read<List<ComputerClan>>(Chatter.ReadFile("clans"))!;

    /// <summary>Creates the clans the first time that clans are needed.</summary>
    public static void CreateOnce(Store store)
    {
        if (store.Find<CreatedMark>(CreatedRecord) != null)
            return;
        store.Add(CreatedRecord, new CreatedMark { Clans = All.Count });
        var free = Enumerable.Range(ComputerPlayers.FirstId, ComputerPlayers.Count).Select(rival => (Id: rival, store.GetComputerFace(rival).Level)).ToList();
        // Clans with a high minimum level choose their members first, as few computer players are strong enough.
        foreach (var (neighbour, id) in All.Select((neighbour, place) => (neighbour, place + 1)).OrderByDescending(clan => clan.neighbour.min_level))
            if (store.FindClan(id) == null)
                store.Add(CreateClan(store, neighbour, id, free));
    }

    private static Clan CreateClan(Store store, ComputerClan neighbour, int id, List<(int Id, int Level)> free)
    {
        var random = new Random(id);
        var members = free.Where(rival => rival.Level >= neighbour.min_level)
            .OrderBy(rival => Math.Abs(rival.Level - neighbour.level) + random.Next(8)).Take(neighbour.members)
            .OrderByDescending(static rival => rival.Level).Select(static rival => rival.Id).ToList();
        free.RemoveAll(rival => members.Contains(rival.Id));
        foreach (var member in members)
        {
            var face = store.GetComputerFace(member);
            face.Clan = id;
            if (neighbour.region != "INT" && random.Next(4) > 0)
                face.Country = neighbour.region;
            store.SetFace(member, face);
        }
        return new()
        {
            Id = id,
            Name = neighbour.name,
            Description = Chatter.EnglishLines["Clan"][id - 1],
            Icon = neighbour.icon,
            Region = neighbour.region,
            Type = neighbour.type,
            MinLevel = neighbour.min_level,
            Members = members.ConvertAll(member => new ClanMember { Id = member, Rank = RankOf(members.IndexOf(member), members.Count) }),
        };
    }

    /// <summary>The strongest member leads the clan, the next ones are his deputies.</summary>
    private static int RankOf(int index, int members) =>
        index == 0 ? Const.CLAN_OWNER : index <= members / 8 ? Const.CLAN_OWNER - 1 : index <= members / 3 ? Const.CLAN_USER + 1 : Const.CLAN_USER;

    private sealed class CreatedMark
    {
        public int Clans;
    }
}

/// <summary>A clan in "clans.json".</summary>
internal sealed class ComputerClan
{
    public string name = "";
    public string region = "";

    /// <summary>See <see cref="Clan.Type"/>.</summary>
    public string type = "";

    public int min_level;

    /// <summary>The level that most members have.</summary>
    public int level;

    public int members;
    public string icon = "";
}
