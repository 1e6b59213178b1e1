namespace LocalServer;

/// <summary>The arena: the player's progress, the next opponent and the leaderboard.</summary>
internal static class ArenaPaths
{
    public static readonly PathTable Table = new()
    {
        { "arena", Load },
        { "arena/join_duel", GetReady },
        { "arena/change_rival", ChangeOpponent },
        { "tops", GetTop },
        { "tops/get_top", GetTop },
    };

    private const string CupsKey = "arena_cups";
    private const int MaxRows = 100;

    private static ArenaData Load(Request request)
    {
        var arena = request.Player.Arena;
        var answer = new ArenaData
        {
            league = arena.League,
            cups = arena.Cups,
            cups_limit = arena.LeagueSettings.jump_cups,
            wins = arena.Wins,
            wins_limit = AppSettings.arena.chest_limit,
            leagueup = arena.HasRisen ? 1 : 0,
            chest = arena.Chest,
        };
        if (arena.HasRisen)
            request.BeforeNextRequest(static player => player.Arena.HasRisen = false);
        return answer;
    }

    private static ArenaDuelData GetReady(Request request)
    {
        var match = ArenaFights.CreateMatch(request);
        var players = CreateDuelPlayers(request, match);
        var rewards = ArenaFights.GetRewards(request.Player, players[1].level, won: true);
        return new()
        {
            league = request.Player.Arena.League,
            win_coins = rewards.coins,
            win_expa = rewards.expa,
            energy = ArenaFights.EnergyPrice,
            players = players,
            location = match.Location,
        };
    }

    /// <summary>The two heroes for the duel screen, the player's first.</summary>
    public static List<ArenaDuelPlayer> CreateDuelPlayers(Request request, Match match)
    {
        var players = match.ToDuelPlayers();
        var clan = request.Store.ClanProfileOf(request.Store.FindHero(match.Opponent.Id)!);
        players[1].clan = new() { id = clan.id, name = clan.name, icon = clan.icon };
        return players;
    }

    private static ArenaDuelPlayer ChangeOpponent(Request request)
    {
        ArenaFights.ChooseOpponent(request);
        return GetReady(request).players![1];
    }

    private static TopsData GetTop(Request request)
    {
        if (request.Text("key") != CupsKey)
            throw new Refused(ErrorCode.InvalidRequest, "there is no such leaderboard");

        var player = request.Player;
        var board = ArenaFights.Leaderboard(request);
        var best = board.ListBest(MaxRows);
        return new()
        {
            current_top = CupsKey,
            tops = [new() { key = CupsKey, place = board.RankOf(player.Id)!.Value }],
            list = best.ConvertAll(CreateRow),
            my_value = best.Exists(hero => hero.Id == player.Id) ? -1 : player.Arena.Cups,
        };
    }

    private static TopPlayerItem CreateRow(LeaderboardRow hero) => new()
    {
        id = hero.Id,
        nick = hero.Face.Nick,
        country = hero.Face.Country,
        level = hero.Face.Level,
        cups = hero.Score,
        value = hero.Score,
    };
}
