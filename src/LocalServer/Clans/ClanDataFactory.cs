namespace LocalServer;

/// <summary>
/// Creates the records that show clans in the game. Level, power and the like are computed from the members as they are now.
/// </summary>
internal sealed class ClanDataFactory(Store store, Presence presence, int now, string language)
{
    public ClanData CreateClanData(Clan clan) => CreateClanData(clan, CreateMembersWithoutLeagues(clan));

    public ClanData CreateClanData(Clan clan, List<ClanUserData> members) => new ClanData
    {
        id = clan.Id,
        id_base = clan.DisplayId,
        name = clan.Name,
        descr = Chatter.DescriptionOf(clan, language),
        icon = clan.Icon,
        region = clan.Region,
        type = clan.Type,
        min_level = clan.MinLevel,
        maxUsers = Clan.MaxMembers,
        no_join = clan.IsFull,
    }.CountMembers(members);

    /// <summary>Sorted by clan rank, leader first, then by power.</summary>
    public List<ClanUserData> CreateMembersData(Clan clan)
    {
        var members = CreateMembersWithoutLeagues(clan);
        members.ForEach(member => member.league = SeasonTrack.LeagueOf(store.CupsOf(member.id, now)));
        return members;
    }

    /// <summary>
    /// Like <see cref="CreateMembersData"/>, but without leagues, for which all members would have to be loaded. This is enough
    /// for the totals of a clan in a list.
    /// </summary>
    private List<ClanUserData> CreateMembersWithoutLeagues(Clan clan)
    {
        var faces = store.FindFaces(clan.Members.Select(static member => member.Id));
        var members = clan.Members.Select(member => CreateMemberData(member, faces.GetValueOrDefault(member.Id) ?? new()));
        return
        [
            .. members
                .OrderByDescending(static member => member.priv_lvl)
                .ThenByDescending(static member => member.power)
                .ThenBy(static member => member.id),
        ];
    }

    /// <summary>The clans that have invited a player.</summary>
    public List<ClanInvitationData> CreateInvitationsData(int player) =>
        store.FindPendingClans(player).FindAll(clan => clan.Invited.Contains(player)).ConvertAll(CreateInvitationData);

    private ClanInvitationData CreateInvitationData(Clan clan)
    {
        var data = CreateClanData(clan);
        return new()
        {
            id = data.id,
            name = data.name,
            level = data.level,
            icon = data.icon,
            region = data.region,
            users = data.users,
            maxUsers = data.maxUsers,
            power = data.power,
        };
    }

    private ClanUserData CreateMemberData(ClanMember member, Face face) => new()
    {
        id = member.Id,
        nick = face.Nick,
        skin = face.Skin,
        level = face.Level,
        country = face.Country,
        priv_lvl = member.Rank,
        power = face.ShownPower,
        bwins = face.Wins,
        online = [presence.IsOnline(member.Id, now) ? 1 : 0, 0],
    };
}
