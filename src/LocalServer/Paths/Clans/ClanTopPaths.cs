namespace LocalServer;

/// <summary>Leaderboards of clans and their members: by power, and by the wins for a clan chest.</summary>
internal static class ClanTopPaths
{
    public static readonly PathTable Table = new()
    {
        { "clans/clans_top", GetTop },
        { "clans/chest_top", GetChestTop },
    };

    private const int MaxClans = 100, MaxPlayers = 200;

    /// <summary>The type is "clan" or "players", with "_all" for the whole world or "_region" for a region.</summary>
    private static ClanTopData GetTop(Request request)
    {
        var (type, factory) = (request.Text("type"), request.ClanData());
        var isRegion = type.EndsWith("_region");
        if (!type.StartsWith("players"))
        {
            var clans = FindClans(request, isRegion).ConvertAll(factory.CreateClanData);
            return new() { list_clans = [.. clans.OrderByDescending(static clan => clan.power).Take(MaxClans)] };
        }

        var players = FindClans(request, isRegion: false)
            .SelectMany(clan => CreateMemberRows(factory, clan))
            .Where(member => !isRegion || member.country == request.Player.Country)
            .OrderByDescending(static member => member.power)
            .ThenByDescending(static member => member.id);
        return new() { list_players = [.. players.Take(MaxPlayers)] };
    }

    /// <summary>
    /// The type is "my_clan" for the members of the player's clan, "clan_all" or "clan_region". "_prev" at its end stands for the
    /// chest before the current one. The field "bwins" is the number of wins that count for the chest.
    /// </summary>
    private static ClanChestTopData GetChestTop(Request request)
    {
        var (type, factory, chests) = (request.Text("type"), request.ClanData(), request.ClanChests());
        var round = type.EndsWith("_prev") ? chests.Round.Previous : chests.Round;
        if (type.StartsWith("my_clan"))
        {
            var clan = request.GetOwnClan();
            var members = factory.CreateMembersData(clan);
            members.ForEach(member => member.bwins = chests.CountWins(clan, clan.FindMember(member.id)!, round));
            return new() { list_users = [.. members.OrderByDescending(static member => member.bwins)] };
        }
        var clans = FindClans(request, type.StartsWith("clan_region")).ConvertAll(clan =>
        {
            var data = factory.CreateClanData(clan);
            data.bwins = chests.CountWins(clan, round);
            return data;
        });
        return new() { list_clans = [.. clans.OrderByDescending(static clan => clan.bwins).Take(MaxClans)] };
    }

    /// <summary>All clans, or those in the region of the player's clan. Without a clan his country is the region.</summary>
    private static List<Clan> FindClans(Request request, bool isRegion)
    {
        var region = isRegion ? request.FindClan()?.Clan.Region ?? request.Player.Country : "";
        return request.Store.Search<Clan>("clan", "?1 IN ('', record ->> 'Region')", region);
    }

    private static IEnumerable<ClanUserTopData> CreateMemberRows(ClanDataFactory factory, Clan clan)
    {
        var members = factory.CreateMembersData(clan);
        var data = factory.CreateClanData(clan, members);
        return members.Select(member => new ClanUserTopData
        {
            id = member.id,
            nick = member.nick,
            level = member.level,
            country = member.country,
            power = member.power,
            online = member.online,
            clan_name = data.name,
            clan_level = data.level,
            clan_icon = data.icon,
        });
    }
}
