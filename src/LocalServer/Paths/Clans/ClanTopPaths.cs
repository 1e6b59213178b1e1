namespace LocalServer;

/// <summary>The best clans and their members, and who has done most for the chests.</summary>
internal static class ClanTopPaths
{
    public static readonly PathTable Table = new()
    {
        { "clans/clans_top", GetTop },
        { "clans/chest_top", GetChestTop },
    };

    private const int MaxClans = 100, MaxPlayers = 200;

    /// <summary>"clan" or "players", of the world ("_all") or of the player's region ("_region").</summary>
    private static ClanTopData GetTop(Request request)
    {
        var (type, records) = (request.Text("type"), request.Records());
        var isRegion = type.EndsWith("_region");
        if (!type.StartsWith("players"))
            return new() { list_clans = [.. FindClans(request, isRegion).Select(records.Of).OrderByDescending(static clan => clan.power).Take(MaxClans)] };
        return new()
        {
            list_players = [.. FindClans(request, isRegion: false)
                .SelectMany(clan => CreateMemberRows(records, clan))
                .Where(member => !isRegion || member.country == request.Player.Country)
                .OrderByDescending(static member => member.power).ThenByDescending(static member => member.id).Take(MaxPlayers)],
        };
    }

    /// <summary>"my_clan", or all clans: "clan_all" or "clan_region". With "_prev" at its end it is about the chest before. "bwins" are the wins that count for it.</summary>
    private static ClanChestTopData GetChestTop(Request request)
    {
        var (type, records, chests) = (request.Text("type"), request.Records(), request.Chests());
        var round = type.EndsWith("_prev") ? chests.Round.Previous : chests.Round;
        if (type.StartsWith("my_clan"))
        {
            var clan = request.GetOwnClan();
            var members = records.MembersOf(clan);
            members.ForEach(member => member.bwins = chests.Wins(clan, clan.Find(member.id)!, round));
            return new() { list_users = [.. members.OrderByDescending(static member => member.bwins)] };
        }
        var clans = FindClans(request, type.StartsWith("clan_region")).ConvertAll(clan =>
        {
            var known = records.Of(clan);
            known.bwins = chests.Wins(clan, round);
            return known;
        });
        return new() { list_clans = [.. clans.OrderByDescending(static clan => clan.bwins).Take(MaxClans)] };
    }

    /// <summary>A region is that of the player's clan.</summary>
    private static List<Clan> FindClans(Request request, bool isRegion) =>
        request.Store.Search<Clan>("clan", "?1 IN ('', record ->> 'Region')", isRegion ? request.FindClan()?.Clan.Region ?? request.Player.Country : "");

    private static IEnumerable<ClanUserTopData> CreateMemberRows(ClanRecords records, Clan clan)
    {
        var members = records.MembersOf(clan);
        var known = records.Of(clan, members);
        return members.Select(member => new ClanUserTopData
        {
            id = member.id,
            nick = member.nick,
            level = member.level,
            country = member.country,
            power = member.power,
            online = member.online,
            clan_name = known.name,
            clan_level = known.level,
            clan_icon = known.icon,
        });
    }
}
