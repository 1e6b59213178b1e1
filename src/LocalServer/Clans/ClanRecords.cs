namespace LocalServer;

/// <summary>Clans as games see them. What depends on the members is worked out from what they are now.</summary>
internal sealed class ClanRecords(Store store, Presence presence, int now, string language)
{
    public ClanData Of(Clan clan) => Of(clan, FacesOf(clan));

    public ClanData Of(Clan clan, List<ClanUserData> members) => new()
    {
        id = clan.Id,
        id_base = clan.ShownId,
        name = clan.Name,
        descr = Chatter.Describe(clan, language),
        icon = clan.Icon,
        region = clan.Region,
        type = clan.Type,
        min_level = clan.MinLevel,
        users = members.Count,
        maxUsers = Clan.Places,
        no_join = clan.IsFull,
        level = members.Sum(static member => member.level) / Math.Max(1, members.Count),
        power = members.Sum(static member => member.power),
        bwins = members.Sum(static member => member.bwins),
        online = members.Count(static member => member.online[0] == 1),
    };

    /// <summary>The leader first, then by rank, and the stronger before the weaker.</summary>
    public List<ClanUserData> MembersOf(Clan clan)
    {
        var members = FacesOf(clan);
        members.ForEach(member => member.league = SeasonTrack.LeagueOf(store.CupsOf(member.id, now)));
        return members;
    }

    /// <summary>The same without their leagues, for which whole players have to be read: enough to sum up a clan in a list of many.</summary>
    private List<ClanUserData> FacesOf(Clan clan)
    {
        var faces = store.FindFaces(clan.Members.Select(static member => member.Id));
        return [.. clan.Members
            .Select(member => Describe(member, faces.GetValueOrDefault(member.Id) ?? new()))
            .OrderByDescending(static member => member.priv_lvl).ThenByDescending(static member => member.power).ThenBy(static member => member.id)];
    }

    /// <summary>The clans that want a player.</summary>
    public List<ClanInvitationData> InvitationsOf(int player) => store.ClansWaitingFor(player).FindAll(clan => clan.Invited.Contains(player)).ConvertAll(clan =>
    {
        var known = Of(clan);
        return new ClanInvitationData
        {
            id = known.id,
            name = known.name,
            level = known.level,
            icon = known.icon,
            region = known.region,
            users = known.users,
            maxUsers = known.maxUsers,
            power = known.power,
        };
    });

    private ClanUserData Describe(ClanMember member, Face face) => new()
    {
        id = member.Id,
        nick = face.Nick,
        skin = face.Skin,
        level = face.Level,
        country = face.Country,
        priv_lvl = member.Rank,
        power = face.Strength,
        bwins = face.Wins,
        online = [(ComputerPlayers.IsComputer(member.Id) ? Character.IsOnline(member.Id, now) : presence.IsHere(member.Id, now)) ? 1 : 0, 0],
    };
}
