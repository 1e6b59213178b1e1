namespace LocalServer;

/// <summary>The player's clan, and searching for others.</summary>
internal static class ClanPaths
{
    public static readonly PathTable Table = new()
    {
        { "clans", Load },
        { "clans/get_clan", GetClan },
        { "clans/filter", Filter },
        { "clans/search_clans", Search },
    };

    private const int MaxListed = 50;

    private static readonly string[] Types = ["public", "request", "private"];

    public static ClanActions ClanActions(this Request request) => new(request.Store, request.Pushes, request.Now);

    public static ClanDataFactory ClanData(this Request request) =>
        new(request.Store, request.Presence, request.Now, request.Player.Language);

    public static ClanChests ClanChests(this Request request) => new(request.Store, request.Now);

    /// <summary>The player's clan and his clan rank; null without a clan.</summary>
    public static (Clan Clan, int Rank)? FindClan(this Request request) => request.Store.FindClanOf(request.Player);

    /// <summary>The player's clan. Refuses the request if he has none, or if his clan rank isn't high enough.</summary>
    /// <param name="hasRight">Says whether a clan rank is high enough; null if any is.</param>
    public static Clan GetOwnClan(this Request request, Func<int, bool>? hasRight = null)
    {
        if (request.FindClan() is not var (clan, rank) || hasRight?.Invoke(rank) == false)
            throw new Refused(ErrorCode.NoClanRights);
        return clan;
    }

    /// <summary>The clan whose id is in the field "id".</summary>
    public static Clan GetRequestedClan(this Request request) =>
        request.Store.FindClan(request.Number("id")) ?? throw new Refused(ErrorCode.InvalidRequest, "there is no such clan");

    /// <summary>The player's clan. Without one, clans to choose from and his invitations.</summary>
    private static object Load(Request request)
    {
        if (request.FindClan() is not var (clan, rank))
            return new ClansListData
            {
                clans_list = Find(request, "", "ALL", canJoin: true),
                invitations = request.ClanData().CreateInvitationsData(request.Player.Id),
            };

        var (player, factory) = (request.Player, request.ClanData());
        var messages = request.Store.ChatOf(clan).Messages;
        var answeredRequests = messages.FindAll(message => message.Givers.Contains(player.Id));
        var members = factory.CreateMembersData(clan);
        // Computer players also write at times when they are usually offline, for example to greet a player.
        var authors = messages.FindAll(message => request.Now - message.Time < Presence.OnlineSeconds);
        foreach (var member in members.Where(member => authors.Exists(message => message.Player == member.id)))
            member.online[0] = 1;
        var data = factory.CreateClanData(clan, members);
        data.chest = request.ClanChests().ToData(player);
        return new MyClanData
        {
            id = clan.Id,
            priv_lvl = rank,
            clan = data,
            users = members,
            messages = ClanChatPaths.CreatePage(request, clan, messages.Count),
            energy_stamp = Math.Max(0, player.NextClanEnergy - request.Now),
            energy_cms_ids = [0, .. answeredRequests.Select(static message => message.Id)],
        };
    }

    private static MyClanData GetClan(Request request)
    {
        var clan = request.GetRequestedClan();
        var factory = request.ClanData();
        var members = factory.CreateMembersData(clan);
        return new()
        {
            clan = factory.CreateClanData(clan, members),
            users = members,
            request = clan.Requests.Exists(asked => asked.Player == request.Player.Id),
        };
    }

    private static ClansListData Filter(Request request)
    {
        var canJoin = request.Number("can_join") == 1;
        return new() { clans_list = Find(request, request.Text("search"), request.Text("region"), canJoin) };
    }

    private static ClansListData Search(Request request)
    {
        var (name, region, minLevel) = (request.Text("search"), request.Text("region"), request.Number("min_level"));
        string[] types = [.. Types.Where(type => request.Number("type_" + type) == 1)];
        return new() { clans_list = Find(request, name, region, canJoin: false, minLevel, types) };
    }

    /// <summary>Clans with the most members first, as most happens there.</summary>
    /// <param name="name">A part of the name, or the clan's id as its card shows and copies it: "#1F".</param>
    /// <param name="region">"ALL" or "" for all regions.</param>
    /// <param name="canJoin">Only clans that the player could join now, or ask to.</param>
    /// <param name="minLevel">
    /// Only clans that ask for at least this level. The lowest one that can be chosen is the same as none.
    /// </param>
    /// <param name="types">Null for all types, or for those that the player can join.</param>
    private static List<ClanData> Find(
        Request request, string name, string region, bool canJoin, int minLevel = 0, string[]? types = null)
    {
        types ??= canJoin ? Types[..2] : Types;
        var clans = request.Store.Search<Clan>(
            "clan",
            $"""
            (contains(record ->> 'Name', ?1) OR printf('#%X', record ->> 'Id') = upper(?1))
            AND ?2 IN ('', 'ALL', record ->> 'Region')
            AND (?3 <= {AppSettings.clans.clan_min_level_range[0]} OR record ->> 'MinLevel' >= ?3)
            AND record ->> 'Type' IN (SELECT value FROM json_each(?4))
            AND (?5 = 0 OR record ->> 'MinLevel' <= ?6 AND json_array_length(record, '$.Members') < {Clan.MaxMembers})
            ORDER BY json_array_length(record, '$.Members') DESC, record ->> 'Id' LIMIT {MaxListed}
            """,
            name.Trim(), region, minLevel, Json.Write(types), canJoin ? 1 : 0, request.Player.Level);
        return clans.ConvertAll(request.ClanData().CreateClanData);
    }
}
