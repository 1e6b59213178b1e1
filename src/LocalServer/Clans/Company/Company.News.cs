namespace LocalServer;

/// <summary>What they make of what others write and do.</summary>
internal sealed partial class Company
{
    private void Listen()
    {
        foreach (var message in Messages.FindAll(message => message.Id > life.Read))
        {
            life.Read = message.Id;
            Hear(message);
        }
    }

    private void Hear(ClanMessage message)
    {
        var (at, isPlayer) = (message.Time, !ComputerPlayers.IsComputer(message.Player));
        if (message.Type == "join")
            life.Players.RemoveAll(known => known.Id == message.Player);
        switch (message.Type)
        {
            case "msg" when isPlayer:
                Answer(message);
                break;
            case "join" when isPlayer && clan.Members.Count == 1:
                foreach (var pause in new[] { 20, 80, 300 })
                    Plan(at + pause + random.Next(pause), new() { What = "arrive" });
                break;
            case "join":
                Welcome(message, isPlayer);
                if (!isPlayer)
                    BringEnergy(message.Player, at);
                break;
            case "leave" when isPlayer || random.Next(2) == 0:
                Plan(at + random.Next(20, 200), new() { Line = "Left", With = [message.Nick] });
                break;
            case "priv_u" when ComputerPlayers.IsComputer(message.About):
                Plan(at + random.Next(8, 60), new() { Who = message.About, Line = "Moved" });
                break;
            case "req":
                Plan(at + random.Next(20, 90), new() { What = "admit", Message = message.Id });
                break;
            case "energy":
                Share(message, isPlayer);
                break;
        }
    }

    private void Answer(ClanMessage message)
    {
        var (at, kind) = (message.Time, Ears.Understand(message.Text));
        var called = Members.Where(member => Ears.Calls(message.Text, Nick(member))).Take(2).ToList();
        foreach (var member in called)
            Plan(at + random.Next(4, 14), new() { Who = member, Line = kind == "Reply" ? "Named" : kind, With = [message.Nick], Message = message.Id });
        // Players who talk to each other aren't interrupted. And who writes a lot isn't answered each time, as somebody is answering already.
        if (called.Count > 0 || Messages.Exists(other => other.Type == "msg" && other.Player != message.Player && !ComputerPlayers.IsComputer(other.Player) && Math.Abs(at - other.Time) < 5 * Minute)
            || (life.Deeds.Exists(static deed => deed is { What: "say", Message: > 0 }) && random.Next(3) > 0))
            return;
        var first = Somebody(at);
        Plan(at + random.Next(5, 15), new() { Who = first, Line = kind, With = [message.Nick], Message = message.Id });
        if (kind is "Greet" or "Bye" or "Night" or "Funny" && Somebody(at, but: first) is > 0 and var second && random.Next(2) == 0)
            Plan(at + random.Next(15, 40), new() { Who = second, Line = kind, With = [message.Nick], Message = message.Id });
    }

    private void Welcome(ClanMessage message, bool isPlayer)
    {
        var at = message.Time;
        if (!isPlayer && Players.FirstOrDefault(player => clan.Find(player.Id)!.Rank == Const.CLAN_OWNER) is { } founder && clan.Members.Count < 6)
        {
            Plan(at + random.Next(5, 20), new() { Who = message.Player, Line = "Any.Founded", With = [founder.Nick] });
            return;
        }
        var there = Members.Where(member => member != message.Player).OrderByDescending(member => Character.IsAwake(member, at)).ThenBy(_ => random.Next());
        foreach (var member in there.Take(isPlayer ? 3 : 1))
            Plan(at += random.Next(6, 25), new() { Who = member, Line = "Welcome", With = [message.Nick] });
    }

    /// <summary>Looks at what the players have done since.</summary>
    private void Notice()
    {
        foreach (var player in Players)
            if (life.Players.Find(known => known.Id == player.Id) is { } feats)
                Compare(player, feats);
            else
                life.Players.Add(new()
                {
                    Id = player.Id,
                    Level = player.Level,
                    League = player.Arena.League,
                    Boss = Beaten(player),
                    HasLegendary = HasLegendary(player),
                    Seen = now,
                    Since = now,
                });
        foreach (var message in Messages.Where(message => message.Type == "energy" && ComputerPlayers.IsComputer(message.Player) && now - message.Time < Days.Seconds))
            foreach (var giver in Players.Where(player => message.Givers.Contains(player.Id) && !life.Thanked.Contains($"{message.Id} {player.Id}")))
            {
                life.Thanked = [.. life.Thanked.TakeLast(20), $"{message.Id} {giver.Id}"];
                Plan(now + random.Next(4, 15), new() { Who = message.Player, Line = "Gift", With = [giver.Nick] });
            }
        var chests = new ClanChests(store, now);
        if (life.ChestRound != chests.Round.Number && chests.Fullness(clan) > 0.85f)
        {
            life.ChestRound = chests.Round.Number;
            Plan(now + random.Next(5, 60), new() { Who = Somebody(now), Line = "Any.Full" });
        }
        foreach (var invited in clan.Invited.Where(invited => ComputerPlayers.IsComputer(invited) && !life.Deeds.Exists(deed => deed.Who == invited)))
            Plan(now + random.Next(20, 200), new() { What = "accept", Who = invited });
    }

    private void Compare(Player player, Feats feats)
    {
        if (player.Id == visitor && now - feats.Seen > Hour)
        {
            if (now - feats.Seen > 8 * Hour)
                Praise("Greet");
            feats.Seen = now;
        }
        if (player.Level / 5 > feats.Level / 5)
            Praise("Level", player.Level);
        if (player.Arena.League > feats.League)
            Praise("League");
        if (HasLegendary(player) && !feats.HasLegendary)
            Praise("Legendary");
        if (Beaten(player) is var boss && boss > feats.Boss)
        {
            var feared = Enumerable.Range(feats.Boss + 1, boss - feats.Boss).FirstOrDefault(beaten => LosersTo(beaten) > 2);
            Praise(feared > 0 ? "Any.Trio" : "Boss", feared > 0 ? feared : boss);
            feats.Boss = boss;
        }
        // What he has once had, he can't surprise them with again.
        (feats.Level, feats.League, feats.HasLegendary) = (player.Level, Math.Max(feats.League, player.Arena.League), feats.HasLegendary || HasLegendary(player));

        void Praise(string line, int number = 0) =>
            Plan(now + random.Next(5, 30), new() { Who = Somebody(now), Line = line, With = [player.Nick, $"{number}"] });
    }

    private static int Beaten(Player player) => Math.Max(0, player.Bosses.Number - 1);

    private static bool HasLegendary(Player player) => player.Items.Exists(static item => item.rarity == "legendary");

    private int LosersTo(int boss) => life.Lost.Count(lost => lost.StartsWith($"{boss} "));

    /// <summary>Who is awake, if anybody is.</summary>
    private int Somebody(int at, int but = 0)
    {
        var others = Members.Where(member => member != but).ToList();
        return OneOf(others.Where(member => Character.IsAwake(member, at))) is > 0 and var member ? member : OneOf(others);
    }
}
