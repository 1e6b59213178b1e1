namespace LocalServer;

/// <summary>
/// The chests that clans fill by winning fights. Each level needs more wins than the one before; who has won at least once
/// gets the chest of the level that his clan has reached when the round ends.
/// </summary>
internal sealed class ClanChests(Store store, int now)
{
    public const string Key = "clan_chest_";

    private static int[] Levels => AppSettings.clans.clan_chest_levels;

    /// <summary>The round that runs or has ended last.</summary>
    public ChestRound Round { get; } = ChestRound.At(now);

    private bool Fills => !Round.IsOver(now);

    /// <summary>A player has won a fight.</summary>
    public void CountWin(Player player)
    {
        if (!Fills || store.FindClan(player.Clan) is not { } clan || clan.Find(player.Id) == null)
            return;
        ChestOf(clan, Round).Add(player.Id, 1);
        if (player.ClanChests.Find(claim => claim.Round == Round.Number) is { } claim)
        {
            claim.Clan = clan.Id;
            return;
        }
        // Those that never reached a level are nothing to keep.
        player.ClanChests.RemoveAll(old => IsOver(old) && LevelOf(old) == 0);
        player.ClanChests.Add(new() { Round = Round.Number, Clan = clan.Id });
    }

    /// <summary>Keeps what a member has done until now, before he goes. His wins stay in the chest, and his chest stays his.</summary>
    public void Leave(Clan clan, ClanMember member)
    {
        if (store.FindPlayer(member.Id) is { } player)
            foreach (var claim in player.ClanChests.FindAll(claim => claim.Clan == clan.Id))
                Settle(claim);
        else
            foreach (var round in new[] { Round.Previous, Round })
                ChestOf(clan, round).Add(member.Id, ByHabit(member, round));
    }

    public int Wins(Clan clan, ClanMember member, ChestRound round) => (Find(clan, round)?.PartOf(member.Id) ?? 0) + ByHabit(member, round);

    /// <summary>With those of members who have left.</summary>
    public int Wins(Clan clan, ChestRound round) =>
        (Find(clan, round)?.Parts.Sum(static part => part.Wins) ?? 0) + clan.Members.Sum(member => ByHabit(member, round));

    /// <summary>How full the chest is on its way to the next level, from 0 to 1; 0 while nothing goes into it.</summary>
    public float Fullness(Clan clan) => Fills && Progress(Wins(clan, Round)) is [var has, var needs] && has < needs ? (float)has / needs : 0;

    /// <summary>What a player sees of his clan's chest, and of one that waits for him.</summary>
    public ClanChestData Send(Player player)
    {
        var ready = Ready(player);
        var chest = new ClanChestData { key = Key, levels = Levels, complete = ready != null };
        if (store.FindClan(player.Clan) is { } clan && clan.Find(player.Id) != null)
        {
            var wins = Wins(clan, Round);
            (chest.state, chest.stamp) = Fills ? ("inprogress", Round.End - now) : ("wait", Round.Next.Begin - now);
            (chest.level, chest.progress) = (LevelOf(wins), Progress(wins));
        }
        if (ready == null)
            return chest;
        chest.complete_level = LevelOf(ready);
        if (chest.state != "inprogress")
            chest.level = chest.complete_level;
        return chest;
    }

    /// <summary>Takes the oldest chest that a player can open.</summary>
    /// <returns>Its level, 0 without one.</returns>
    public int Take(Player player)
    {
        if (Ready(player) is not { } ready)
            return 0;
        player.ClanChests.Remove(ready);
        return LevelOf(ready);
    }

    /// <summary>Tells a player of a chest that he can open since a moment.</summary>
    public void Announce(int id, int since, Pushes pushes)
    {
        var end = (Fills ? Round.Previous : Round).End;
        if (since < end && store.FindPlayer(id) is { } player && Ready(player) != null)
            pushes.Send(id, "Clan_chest_ready");
    }

    private ChestClaim? Ready(Player player) => player.ClanChests.Find(claim => IsOver(claim) && LevelOf(claim) > 0);

    private bool IsOver(ChestClaim claim) => new ChestRound(claim.Round).IsOver(now);

    private int LevelOf(ChestClaim claim) =>
        claim.Clan != 0 && store.FindClan(claim.Clan) is { } clan ? Math.Max(claim.Level, LevelOf(Wins(clan, new(claim.Round)))) : claim.Level;

    private static int LevelOf(int wins) => Levels.Count(level => wins >= level);

    /// <summary>The wins since the last level, and how many lie between it and the next one.</summary>
    private static int[] Progress(int wins)
    {
        var next = Math.Min(LevelOf(wins), Levels.Length - 1);
        var first = next > 0 ? Levels[next - 1] : 0;
        var needs = Levels[next] - first;
        return [Math.Min(wins - first, needs), needs];
    }

    private void Settle(ChestClaim claim) => (claim.Level, claim.Clan) = (LevelOf(claim), 0);

    private static ClanChest? Find(Clan clan, ChestRound round) => clan.Chests.Find(chest => chest.Round == round.Number);

    /// <summary>The chest to put something into. A clan knows its last two rounds, and with them who was how good.</summary>
    private ClanChest ChestOf(Clan clan, ChestRound round)
    {
        foreach (var old in clan.Chests.FindAll(chest => chest.Round < Round.Previous.Number))
        {
            foreach (var part in old.Parts)
                if (store.FindPlayer(part.Player)?.ClanChests.Find(claim => claim.Round == old.Round && claim.Clan == clan.Id) is { } claim)
                    Settle(claim);
            clan.Chests.Remove(old);
        }
        if (Find(clan, round) is { } chest)
            return chest;
        chest = new() { Round = round.Number };
        clan.Chests.Add(chest);
        return chest;
    }

    private int ByHabit(ClanMember member, ChestRound round) =>
        ComputerPlayers.IsComputer(member.Id) ? Character.WinsOf(member.Id, Math.Max(round.Begin, member.Since), Math.Min(round.End, now)) : 0;
}
