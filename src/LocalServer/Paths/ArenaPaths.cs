namespace LocalServer;

/// <summary>The arena, whom to fight there, and who has the most cups.</summary>
internal static class ArenaPaths
{
    public static readonly PathTable Table = new()
    {
        { "arena", Load },
        { "arena/join_duel", GetReady },
        { "arena/change_rival", ChangeRival },
        { "tops", Top },
        { "tops/get_top", Top },
    };

    private const string Cups = "arena_cups";
    private const int Shown = 100;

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
            request.ShowOnce(static player => player.Arena.HasRisen = false);
        return answer;
    }

    private static ArenaDuelData GetReady(Request request)
    {
        var match = ArenaFights.Meet(request);
        var players = Players(request, match);
        var rewards = ArenaFights.Rewards(request.Player, players[1].level, won: true);
        return new() { league = request.Player.Arena.League, win_coins = rewards.coins, win_expa = rewards.expa, energy = ArenaFights.Energy, players = players, location = match.Location };
    }

    /// <summary>What the duel screen shows of two heroes.</summary>
    public static List<ArenaDuelPlayer> Players(Request request, Match match)
    {
        var players = match.Players();
        var clan = request.Store.ClanOf(request.Store.FindHero(match.Opponent.Id)!);
        players[1].clan = new() { id = clan.id, name = clan.name, icon = clan.icon };
        return players;
    }

    private static ArenaDuelPlayer ChangeRival(Request request)
    {
        ArenaFights.ChooseRival(request);
        return GetReady(request).players![1];
    }

    private static TopsData Top(Request request)
    {
        if (request.Text("key") != Cups)
            throw new Refused(Code.Senseless, "there is no such leaderboard");
        var (player, board) = (request.Player, ArenaFights.Board(request));
        var best = board.Best(Shown);
        return new()
        {
            current_top = Cups,
            tops = [new() { key = Cups, place = board.Place(player.Id)!.Value }],
            list = [.. best.Select(static hero => new TopPlayerItem
            {
                id = hero.Id,
                nick = hero.Face.Nick,
                country = hero.Face.Country,
                level = hero.Face.Level,
                cups = hero.Score,
                value = hero.Score,
            })],
            my_value = best.Exists(hero => hero.Id == player.Id) ? -1 : player.Arena.Cups,
        };
    }
}
