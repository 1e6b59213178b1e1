namespace LocalServer;

/// <summary>
/// The life of a clan with players of the computer in it. Nothing of it runs while nobody looks: whenever a player asks for
/// his clan, or listens, all that has happened since is worked out, one deed after another, each at its own time.
/// </summary>
/// <param name="visitor">The player who is there.</param>
internal sealed partial class Company(Store store, Clan clan, int visitor, Pushes pushes, Random random, int now)
{
    private const int Minute = 60;
    private const int Hour = 60 * Minute;

    /// <summary>What is older doesn't fill the chat when a player comes back.</summary>
    private const int LongestTale = 5 * Days.Seconds;

    /// <summary>Of what happened a while ago, nobody is told: it is in the chat.</summary>
    private static readonly Pushes Nobody = new();

    private readonly ClanLife life = store.LifeOf(clan);

    private List<ClanMessage> Messages => store.ChatOf(clan).Messages;

    private IEnumerable<int> Members => clan.Members.Select(static member => member.Id).Where(ComputerPlayers.IsComputer);

    private IEnumerable<Player> Players => clan.Members.Where(static member => !ComputerPlayers.IsComputer(member.Id)).Select(member => store.FindPlayer(member.Id)).OfType<Player>();

    /// <summary>Lets all happen that concerns a player: in his clan, and in those that he has asked to join.</summary>
    /// <param name="named">A clan that he is about to join.</param>
    /// <returns>When there is something to do again.</returns>
    public static int Visit(Store store, int player, int named, Pushes pushes, Random random, int now)
    {
        var clans = store.ClansWaitingFor(player).Append(store.FindClan(store.FindPlayer(player)?.Clan ?? 0)).Append(store.FindClan(named));
        return clans.OfType<Clan>().Distinct().Select(clan => new Company(store, clan, player, pushes, random, now).CatchUp()).DefaultIfEmpty(int.MaxValue).Min();
    }

    /// <returns>When there is something to do again.</returns>
    private int CatchUp()
    {
        Begin();
        Train();
        Listen();
        Notice();
        for (var last = 0; ;)
        {
            Listen();
            var deed = life.Deeds.MinBy(static deed => deed.At);
            if (Math.Min(deed?.At ?? int.MaxValue, life.Next) is var due && due > now)
                return due;
            // Somebody may have written since a deed was due.
            last = Math.Max(due, Math.Max(last, Messages.LastOrDefault()?.Time ?? 0));
            if (deed?.At == due)
            {
                life.Deeds.Remove(deed);
                Do(deed, Math.Min(last, now));
            }
            else
            {
                life.Next = due + random.Next(Hour / 2, 5 * Hour);
                Happen(Math.Min(last, now));
            }
        }
    }

    /// <summary>A clan that nobody has looked at begins with the talk of the last days, one that was just founded with silence.</summary>
    private void Begin()
    {
        if (life.Next == 0)
            life.Next = Messages.Count > 0 ? now + 3 * Hour : now - 2 * Days.Seconds;
        // The clock was put back.
        if (life.Next > now + Days.Seconds)
            (life.Next, life.Deeds) = (now + Hour, []);
        if (life.Next < now - LongestTale)
        {
            for (var days = Math.Min(60, (now - life.Next) / Days.Seconds); days > 0; days--)
                Rise(OneOf(Members));
            life.Next = now - LongestTale;
        }
    }

    private ClanRoom Room(int at) => new(store, now - at > Minute ? Nobody : pushes, at);

    private void Plan(int at, Deed deed)
    {
        deed.At = at;
        life.Deeds.Add(deed);
    }

    private void Do(Deed deed, int at)
    {
        switch (deed.What)
        {
            case "give":
                Give(deed, at);
                break;
            case "admit":
                Admit(deed, at);
                break;
            case "accept" when clan.Invited.Contains(deed.Who) && !clan.IsFull && store.FaceOf(deed.Who).Clan == 0:
                Room(at).AnswerInvitation(clan, deed.Who, accept: true);
                break;
            case "arrive":
                Arrive(at);
                break;
            case "line" when clan.Find(deed.Who) != null:
                Room(at).Say(clan, deed.Who, [deed.Line, .. deed.With]);
                break;
            case "say":
                Say(deed, at);
                break;
        }
    }

    /// <summary>Something that nobody has asked for.</summary>
    private void Happen(int at)
    {
        var there = Members.Where(member => Character.IsAwake(member, at)).ToList();
        if (clan.Members.Count < Usual && random.Next(clan.Members.Count < Usual / 2 ? 2 : 4) == 0)
            Arrive(at);
        // The more are awake, the more happens: a few would soon have nothing left to say. And nobody talks to himself.
        else if (random.Next(Math.Max(UsualOfPlayers, clan.Members.Count)) < there.Count * 2 && OneOf(there.Where(member => member != Messages.LastOrDefault()?.Player)) is > 0 and var who)
            Pass(who, there, at);
    }

    private void Pass(int who, List<int> there, int at)
    {
        switch (random.Next(100))
        {
            case < 24 when there.Count > 1:
                Play(there, at);
                break;
            case < 32:
                Lose(who, at);
                break;
            case < 40 when Rise(who):
                Boast(who, at);
                break;
            case < 47:
                Room(at).AskEnergy(clan, who);
                break;
            case < 50:
                Promote(at);
                break;
            case < 51 when random.Next(3) == 0 && clan.Members.Count > Usual / 2 && clan.Find(who)!.Rank == Const.CLAN_USER:
                Room(at).Leave(clan, who);
                break;
            default:
                Chat(who, at);
                break;
        }
    }

    private string Nick(int member) => store.GetComputerFace(member).Nick;

    private T OneOf<T>(IEnumerable<T> all) => all.ToList() is { Count: > 0 } list ? list[random.Next(list.Count)] : default!;
}
