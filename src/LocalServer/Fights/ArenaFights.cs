namespace LocalServer;

/// <summary>Fights with other heroes for the cups of the arena.</summary>
internal sealed class ArenaFights : GameType
{
    private const int Neighbours = 5;

    /// <summary>As much as a fight of the tournament.</summary>
    public static int Energy => AppSettings.global.energy_spending.tournament;

    /// <summary>The leaderboard, with the player on it.</summary>
    public static Board Board(Request request)
    {
        var (player, board) = (request.Player, request.Store.Board("arena_cups"));
        ComputerPlayers.FillLeaderboard(request.Store, board, Misc.arenaLeagueVars_(AppSettings.arena, AppSettings.arena.max_league, titan_repeat: false).jump_cups);
        if (board.Score(player.Id) != player.Arena.Cups)
            board.Set(player.Id, player.Arena.Cups);
        return board;
    }

    /// <summary>Somebody else who has about as many cups.</summary>
    public static void ChooseRival(Request request)
    {
        var (player, arena) = (request.Player, request.Player.Arena);
        var rivals = Board(request).Around(player.Id, Neighbours).FindAll(rival => rival.Id != player.Id && rival.Id != arena.Rival);
        arena.Rival = rivals[request.Random.Next(rivals.Count)].Id;
    }

    public static Match Meet(Request request)
    {
        if (request.Store.FindHero(request.Player.Arena.Rival) is not { } rival)
        {
            ChooseRival(request);
            rival = request.Store.FindHero(request.Player.Arena.Rival)!;
        }
        return new(Side.Of(request.Player, request.Now), Side.Of(rival, request.Now)) { Location = request.Player.Campaign.LocationForOpponent(rival.Id) };
    }

    public static BattleRewards Rewards(Player player, int rivalLevel, bool won) => new()
    {
        expa = Misc.getExpaForBattle(AppSettings.expa, player.Level, rivalLevel, Misc.getArrayValue(AppSettings.expa.mod_tournament, won ? 0 : 2)),
        coins = won ? player.CoinsWithTalent(player.Arena.LeagueSettings.win_coins) : 0,
        cups = won ? AppSettings.arena.win_cups : 0,
    };

    public override Match Begin(Request request)
    {
        if (request.Player.CellsUsed >= request.Player.MaxCells)
            throw new Refused(Code.InventoryFull);
        request.Player.SpendEnergy(Energy, request.Now);
        return Meet(request);
    }

    public override BattleRewards End(Request request, Fight fight, bool won, float health)
    {
        var (player, arena) = (request.Player, request.Player.Arena);
        var rewards = Rewards(player, request.Store.FindHero(arena.Rival)?.Level ?? player.Level, won);
        player.AddExperience(rewards.expa, request.Now);
        player.Wallet.coins += rewards.coins;
        // Who has lost may want his revenge.
        if (!won)
        {
            arena.Lose();
            return rewards;
        }
        arena.Rival = 0;
        Count(request);
        if (arena.Win() is { } left)
        {
            player.Wallet.coins += left.jump_coins;
            player.Wallet.tal_pts += left.jump_tal_pts;
            player.Wallet.gorvinium += left.jump_gorvinium;
        }
        return rewards;
    }

    /// <summary>Every few victories fill a chest.</summary>
    private static void Count(Request request)
    {
        var (player, arena) = (request.Player, request.Player.Arena);
        if (++arena.Wins < AppSettings.arena.chest_limit)
            return;
        arena.Wins = 0;
        player.AddWonChest(arena.Chest, Loot.Open(arena.Chest, player.Level, request.Random));
    }
}
