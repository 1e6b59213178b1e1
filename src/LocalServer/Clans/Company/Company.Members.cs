namespace LocalServer;

/// <summary>How they come, help each other, rise and lose.</summary>
internal sealed partial class Company
{
    private const int UsualOfPlayers = 15;

    /// <summary>How many members the clan has after a while. There is always room for players.</summary>
    private int Usual => clan.Id <= Neighbours.List.Count ? Neighbours.List[clan.Id - 1].members : UsualOfPlayers;

    /// <summary>Somebody without a clan, about as strong as the members are, joins or asks to.</summary>
    private void Arrive(int at)
    {
        if (clan.Members.Count > Clan.Places - 3 || (clan.Type == "private" && Players.Any()) || clan.Requests.Count > 2 || FindNewcomer() is not { } newcomer)
            return;
        if (clan.Type == "request")
            Room(at).AskToJoin(clan, newcomer);
        else
            Room(at).Join(clan, newcomer);
    }

    private int? FindNewcomer()
    {
        var wanted = clan.Members.Average(member => store.FaceOf(member.Id).Level);
        foreach (var rival in Enumerable.Range(ComputerPlayers.FirstId, ComputerPlayers.Count).OrderBy(rival => Math.Abs(ComputerPlayers.StartLevelOf(rival) - wanted) + random.Next(10)))
            if (store.GetComputerFace(rival) is { Clan: 0 } face && face.Level >= clan.MinLevel
                && !clan.Requests.Exists(request => request.Player == rival)
                && !Messages.Exists(message => (message.Type is "kick" or "req_r" && message.About == rival) || (message.Type == "leave" && message.Player == rival)))
                return rival;
        return null;
    }

    /// <summary>Answers a request to join. Where players may do that, they decide who else of the computer's comes.</summary>
    private void Admit(Deed deed, int at)
    {
        if (clan.Requests.Find(request => request.Message == deed.Message) is not { } request)
            return;
        var judges = clan.Members.Where(static member => ClanRanks.CanAdmit(member.Rank)).OrderByDescending(static member => member.Rank).ToList();
        if (judges.Find(static member => ComputerPlayers.IsComputer(member.Id)) is not { } judge
            || (ComputerPlayers.IsComputer(request.Player) && judges.Exists(static member => !ComputerPlayers.IsComputer(member.Id))))
            return;
        // What the clan asks of newcomers it has said before.
        Room(at).AnswerRequest(clan, judge.Id, request, accept: !clan.IsFull);
    }

    /// <summary>A player gets something at once and the rest in the next hours. Of each other's wishes, they leave a part to players.</summary>
    private void Share(ClanMessage message, bool isPlayer)
    {
        var (at, givers) = (message.Time, Members.Where(member => member != message.Player).OrderBy(_ => random.Next()).ToList());
        foreach (var (giver, place) in givers.Take(isPlayer ? AppSettings.clans.clan_req_enrg_max : 5).Select((giver, place) => (giver, place)))
            Plan(at += isPlayer && place < 3 ? random.Next(5, 40) : random.Next(5 * Minute, Hour), new() { What = "give", Who = giver, Message = message.Id });
    }

    /// <summary>Whoever has just founded a clan has asked nobody yet.</summary>
    private void BringEnergy(int newcomer, int at)
    {
        foreach (var wish in Messages.FindAll(static message => message.Type == "energy" && !ComputerPlayers.IsComputer(message.Player)))
            Plan(at + random.Next(20, 60), new() { What = "give", Who = newcomer, Message = wish.Id });
    }

    private void Give(Deed deed, int at)
    {
        if (clan.Find(deed.Who) == null || Messages.Find(message => message.Id == deed.Message) is not { } message)
            return;
        // A player's energy may have been counted since, and isn't counted back.
        var room = Room(Math.Max(at, store.FindPlayer(message.Player)?.Energy.Stamp ?? 0));
        if (room.CanGive(message, deed.Who))
            room.GiveEnergy(clan, message, deed.Who);
    }

    /// <summary>The chief makes somebody more than a rookie, first of all a player who has been there for some days.</summary>
    private void Promote(int at)
    {
        var rookies = clan.Members.FindAll(static member => member.Rank == Const.CLAN_USER);
        if (clan.Members.Find(static member => member.Rank == Const.CLAN_OWNER) is not { } chief || !ComputerPlayers.IsComputer(chief.Id) || rookies.Count <= clan.Members.Count / 2)
            return;
        var faithful = life.Players.Find(known => at - known.Since > 3 * Days.Seconds && rookies.Exists(member => member.Id == known.Id));
        Room(at).SetRank(clan, chief.Id, faithful?.Id ?? OneOf(rookies.Where(static member => ComputerPlayers.IsComputer(member.Id))).Id, Const.CLAN_USER1);
    }

    /// <summary>Lets the members train for each day since the last time, to keep up with the best player.</summary>
    private void Train()
    {
        var (today, best) = (Days.Of(now), Players.Select(static player => player.Level).DefaultIfEmpty().Max());
        for (life.Trained = life.Trained == 0 ? today : Math.Clamp(life.Trained, today - 30, today); life.Trained < today; life.Trained++)
            foreach (var member in Members)
                store.RaiseLevel(member, best);
    }

    /// <returns>Whether there was a level left for him.</returns>
    private bool Rise(int member)
    {
        if (store.FindFace(member) is not { } face || face.Level >= AppSettings.expa.max_lvl)
            return false;
        face.Level++;
        store.SetFace(member, face);
        return true;
    }

    /// <summary>Tells how he has lost to a boss, most of all to the one that is next for a player: whoever beats him then is a hero.</summary>
    private void Lose(int who, int at)
    {
        var bosses = AppSettings.bossBattle.levels.Count;
        var boss = OneOf(life.Players) is { } player ? Math.Min(player.Boss + random.Next(1, 3), bosses) : random.Next(bosses) + 1;
        if (life.Lost.Contains($"{boss} {who}"))
        {
            Chat(who, at);
            return;
        }
        life.Lost.Add($"{boss} {who}");
        Say(new() { Who = who, Line = "Stuck", With = [Nick(who), $"{boss}"] }, at);
    }
}
