namespace LocalServer;

internal sealed partial class ClanRoom
{
    /// <summary>Gives a new clan its number, and its founder.</summary>
    public Clan Found(Clan clan, int founder)
    {
        // As with messages, a later one is higher: nobody takes it for one that was dissolved.
        for (clan.Id = Math.Max(1, now - FirstMoment); store.FindClan(clan.Id) != null;)
            clan.Id++;
        store.Add(clan);
        Join(clan, founder, Const.CLAN_OWNER);
        return clan;
    }

    public void Join(Clan clan, int player, int rank = Const.CLAN_USER)
    {
        Withdraw(player);
        clan.Members.Add(new() { Id = player, Rank = rank, Since = now });
        store.SetClan(player, clan.Id);
        var face = store.FaceOf(player);
        Tell(clan, "join", player, text: Json.Write(new ClanMsgActionData { level = face.Level, power = face.Strength, country = face.Country, priv_lvl = rank }));
    }

    /// <summary>Of the last one nothing remains. A leader hands over first, see <see cref="SetRank"/>.</summary>
    /// <returns>Whether the clan is still there.</returns>
    public bool Leave(Clan clan, int player)
    {
        Remove(clan, player);
        if (clan.Members.Count == 0)
        {
            store.Dissolve(clan);
            return false;
        }
        Tell(clan, "leave", player);
        return true;
    }

    public ClanMessage Kick(Clan clan, int by, int player)
    {
        Remove(clan, player);
        pushes.Send(player, "Clan_data", new ClanActionData { type = "kick", prf_id_to = player });
        return Tell(clan, "kick", by, player);
    }

    /// <summary>There is one leader: when another becomes it, he is the deputy from then on.</summary>
    public ClanMessage SetRank(Clan clan, int by, int player, int rank)
    {
        if (rank == Const.CLAN_OWNER && clan.Members.Find(static member => member.Rank == Const.CLAN_OWNER) is { } leader)
            Change(leader, Const.CLAN_SUROK);
        return Change(clan.Find(player)!, rank);

        ClanMessage Change(ClanMember member, int rank)
        {
            var rises = rank > member.Rank;
            member.Rank = rank;
            return Tell(clan, rises ? "priv_u" : "priv_d", by, member.Id, Json.Write(new ClanMsgActionData { priv_lvl = rank }));
        }
    }

    private void Remove(Clan clan, int player)
    {
        if (clan.Find(player) is not { } member)
            return;
        new ClanChests(store, now).Leave(clan, member);
        clan.Members.Remove(member);
        store.SetClan(player, 0);
    }
}
