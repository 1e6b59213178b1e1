namespace LocalServer;

/// <summary>
/// The clans that are there before any player founds one, of players of the computer: "content/chatter/clans.json". A player
/// may join them as any other.
/// </summary>
internal static class Neighbours
{
    private const string Mark = "company";

    /// <summary>Their numbers begin with 1, in the order of the list.</summary>
    public static readonly List<Neighbour> List = Json.Read<List<Neighbour>>(Chatter.File("clans"))!;

    /// <summary>Brings them when somebody asks for clans for the first time.</summary>
    public static void Settle(Store store)
    {
        if (store.Find<Settled>(Mark) != null)
            return;
        store.Add(Mark, new Settled { Clans = List.Count });
        var free = Enumerable.Range(ComputerPlayers.FirstId, ComputerPlayers.Count).Select(rival => (Id: rival, store.GetComputerFace(rival).Level)).ToList();
        // Few are strong enough for those that ask for the most.
        foreach (var (neighbour, id) in List.Select((neighbour, place) => (neighbour, place + 1)).OrderByDescending(clan => clan.neighbour.min_level))
            if (store.FindClan(id) == null)
                store.Add(Found(store, neighbour, id, free));
    }

    private static Clan Found(Store store, Neighbour neighbour, int id, List<(int Id, int Level)> free)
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
            Description = Chatter.All["Clan"][id - 1],
            Icon = neighbour.icon,
            Region = neighbour.region,
            Type = neighbour.type,
            MinLevel = neighbour.min_level,
            Members = members.ConvertAll(member => new ClanMember { Id = member, Rank = RankOf(members.IndexOf(member), members.Count) }),
        };
    }

    /// <summary>The strongest leads, the next ones are his deputies.</summary>
    private static int RankOf(int place, int members) =>
        place == 0 ? Const.CLAN_OWNER : place <= members / 8 ? Const.CLAN_OWNER - 1 : place <= members / 3 ? Const.CLAN_USER + 1 : Const.CLAN_USER;

    private sealed class Settled
    {
        public int Clans;
    }
}

/// <summary>A row of the list.</summary>
internal sealed class Neighbour
{
    public string name = "";
    public string region = "";

    /// <summary>See <see cref="Clan.Type"/>.</summary>
    public string type = "";

    public int min_level;

    /// <summary>Of its usual member.</summary>
    public int level;

    public int members;
    public string icon = "";
}
