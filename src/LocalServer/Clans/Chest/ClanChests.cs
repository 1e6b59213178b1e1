namespace LocalServer;

/// <summary>
/// The chests that clans fill by winning fights. When a round ends, all members with at least one win get the chest of the level
/// that their clan has reached.
/// </summary>
internal sealed class ClanChests(Store store, int now)
{
    /// <summary>The name of a chest in the configuration, without the level at its end.</summary>
    public const string KeyPrefix = "clan_chest_";

    private static int[] Levels => AppSettings.clans.clan_chest_levels;

    /// <summary>The current round; during the pause the last one.</summary>
    public ChestRound Round { get; } = ChestRound.At(now);

    private bool IsFilling => !Round.IsOver(now);

    /// <summary>Counts a won fight for the chest of the player's clan.</summary>
    public void AddWin(Player player)
    {
        if (!IsFilling || store.FindClanOf(player) is not var (clan, _))
            return;

        ChestOf(clan, Round).Add(player.Id, 1);
        if (player.ClanChests.Find(claim => claim.Round == Round.Number) is { } claim)
        {
            claim.Clan = clan.Id;
            return;
        }
        // Rights to chests that have ended without a level are worth nothing.
        player.ClanChests.RemoveAll(old => IsOver(old) && LevelOf(old) == 0);
        player.ClanChests.Add(new() { Round = Round.Number, Clan = clan.Id });
    }

    /// <summary>
    /// Has to be called before a member leaves. His wins still count for the clan, and he can open the chest of the level reached
    /// so far.
    /// </summary>
    public void OnMemberLeaves(Clan clan, ClanMember member)
    {
        if (store.FindPlayer(member.Id) is { } player)
        {
            foreach (var claim in player.ClanChests.FindAll(claim => claim.Clan == clan.Id))
                FixLevel(claim);
            return;
        }

        // The wins of a computer player are computed only as long as he is a member.
        foreach (var round in new[] { Round.Previous, Round })
            ChestOf(clan, round).Add(member.Id, ComputeWins(member, round));
    }

    public int CountWins(Clan clan, ClanMember member, ChestRound round)
    {
        var saved = FindChest(clan, round)?.WinsOf(member.Id) ?? 0;
        return saved + ComputeWins(member, round);
    }

    /// <summary>Includes the wins of members who have left.</summary>
    public int CountWins(Clan clan, ChestRound round)
    {
        var saved = FindChest(clan, round)?.Parts.Sum(static part => part.Wins) ?? 0;
        return saved + clan.Members.Sum(member => ComputeWins(member, round));
    }

    /// <summary>Progress towards the next level, from 0 to 1; 0 during the pause and at the highest level.</summary>
    public float NextLevelProgress(Clan clan)
    {
        if (!IsFilling)
            return 0;
        var (wins, needed) = ProgressOf(CountWins(clan, Round));
        return wins < needed ? (float)wins / needed : 0;
    }

    /// <summary>The chest of the player's clan, and the level of an older one that he can open.</summary>
    public ClanChestData ToData(Player player)
    {
        var ready = FindReadyClaim(player);
        var chest = new ClanChestData { key = KeyPrefix, levels = Levels, complete = ready != null };
        if (store.FindClanOf(player) is var (clan, _))
        {
            var total = CountWins(clan, Round);
            var (wins, needed) = ProgressOf(total);
            chest.state = IsFilling ? "inprogress" : "wait";
            chest.stamp = (IsFilling ? Round.End : Round.Next.Start) - now;
            chest.level = LevelOf(total);
            chest.progress = [wins, needed];
        }
        if (ready == null)
            return chest;

        chest.complete_level = LevelOf(ready);
        if (chest.state != "inprogress")
            chest.level = chest.complete_level;
        return chest;
    }

    /// <summary>Uses up the oldest chest that the player can open.</summary>
    /// <returns>The chest's level; 0 if there is none.</returns>
    public int TakeReadyChest(Player player)
    {
        if (FindReadyClaim(player) is not { } ready)
            return 0;
        player.ClanChests.Remove(ready);
        return LevelOf(ready);
    }

    /// <summary>Tells a player that he can open a chest, if the last round has ended after <paramref name="since"/>.</summary>
    public void PushReadyChest(int id, int since, Pushes pushes)
    {
        var end = (IsFilling ? Round.Previous : Round).End;
        if (since < end && store.FindPlayer(id) is { } player && FindReadyClaim(player) != null)
            pushes.Send(id, "Clan_chest_ready");
    }

    private ChestClaim? FindReadyClaim(Player player) =>
        player.ClanChests.Find(claim => IsOver(claim) && LevelOf(claim) > 0);

    private bool IsOver(ChestClaim claim) => new ChestRound(claim.Round).IsOver(now);

    private int LevelOf(ChestClaim claim)
    {
        if (claim.Clan == 0 || store.FindClan(claim.Clan) is not { } clan)
            return claim.Level;
        var wins = CountWins(clan, new ChestRound(claim.Round));
        return Math.Max(claim.Level, LevelOf(wins));
    }

    private static int LevelOf(int wins) => Levels.Count(level => wins >= level);

    /// <summary>The wins since the last level, and those needed from there to the next one.</summary>
    private static (int Wins, int Needed) ProgressOf(int wins)
    {
        var next = Math.Min(LevelOf(wins), Levels.Length - 1);
        var first = next > 0 ? Levels[next - 1] : 0;
        var needed = Levels[next] - first;
        return (Math.Min(wins - first, needed), needed);
    }

    private void FixLevel(ChestClaim claim)
    {
        claim.Level = LevelOf(claim);
        claim.Clan = 0;
    }

    private static ClanChest? FindChest(Clan clan, ChestRound round) =>
        clan.Chests.Find(chest => chest.Round == round.Number);

    /// <summary>The clan's chest of a round, a new one if there is none.</summary>
    private ClanChest ChestOf(Clan clan, ChestRound round)
    {
        DeleteOldChests(clan);
        if (FindChest(clan, round) is { } chest)
            return chest;
        chest = new() { Round = round.Number };
        clan.Chests.Add(chest);
        return chest;
    }

    /// <summary>
    /// Only the last two rounds are kept. The levels of older chests are saved with the players who can open them.
    /// </summary>
    private void DeleteOldChests(Clan clan)
    {
        foreach (var old in clan.Chests.FindAll(chest => chest.Round < Round.Previous.Number))
        {
            foreach (var part in old.Parts)
            {
                var claims = store.FindPlayer(part.Player)?.ClanChests;
                if (claims?.Find(claim => claim.Round == old.Round && claim.Clan == clan.Id) is { } claim)
                    FixLevel(claim);
            }
            clan.Chests.Remove(old);
        }
    }

    /// <summary>The computed wins of a computer player; 0 for a player.</summary>
    private int ComputeWins(ClanMember member, ChestRound round)
    {
        if (!ComputerPlayers.IsComputer(member.Id))
            return 0;
        var since = Math.Max(round.Start, member.Since);
        var until = Math.Min(round.End, now);
        return Personality.CountWins(member.Id, since, until);
    }
}
