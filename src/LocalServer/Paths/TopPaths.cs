namespace LocalServer;

/// <summary>The leaderboards of the day, and the hall of fame.</summary>
internal static class TopPaths
{
    public static readonly PathTable Table = new()
    {
        { "tops/daily", static request => GetDailyTop(request, isEvent: false) },
        { "tops/event_daily", static request => GetDailyTop(request, isEvent: true) },
        { "tops/hall_of_fame", GetHallOfFame },
        { "main/top_daily_check", CheckDailyTop },
    };

    private const int HallOfFameRows = 100;

    private static TopDailyUpdateData CheckDailyTop(Request request)
    {
        var answer = new TopDailyUpdateData { top_daily = request.CreateTopData() };
        if ((answer.top_daily.prize.find ?? answer.top_daily.evt_prize.find) is { } find)
            answer.find_balance = request.Player.Wallet[find.type];
        return answer;
    }

    private static TopsDailyData GetDailyTop(Request request, bool isEvent)
    {
        var (player, store) = (request.Player, request.Store);
        var top = new DailyTop(store, player.Deeds.Day, player.Deeds.Group, isEvent);
        var ranking = top.Ranking(request.Now);
        var faces = store.FindFaces(ranking.Select(static row => row.Id));
        return new()
        {
            exp_time = Days.SecondsLeft(request.Now),
            keyword = isEvent ? "event" : top.Subject.keyword,
            win_items = [top.Reward.keyword, .. AppSettings.topSets.chests],
            list = ranking.ConvertAll(row => CreateRow(request, row.Id, FaceOf(row.Id), row.Score)),
            my_value = ranking.Exists(row => row.Id == player.Id) ? -1 : 0,
        };

        Face FaceOf(int id) => faces.GetValueOrDefault(id) ?? store.GetComputerFace(id);
    }

    /// <summary>The players who have won the most fights.</summary>
    private static TopsGloryData GetHallOfFame(Request request)
    {
        var (player, store) = (request.Player, request.Store);
        store.GetComputerFaces();
        var best = store.FindMostWins(HallOfFameRows);
        var leader = Side.Of(store.FindHero(best[0].Id)!, request.Now);
        return new()
        {
            winner_skin = leader.Skin,
            winner_slots = leader.Contender.Stats.slots,
            list = best.ConvertAll(row => CreateRow(request, row.Id, row.Face, row.Face.Wins)),
            my_value = best.Exists(row => row.Id == player.Id) ? -1 : player.Wins,
        };
    }

    private static UserListData CreateRow(Request request, int id, Face face, int value)
    {
        var clan = request.Store.FindClan(face.Clan);
        return new()
        {
            id = id,
            nick = face.Nick,
            level = face.Level,
            country = face.Country,
            online = [request.Presence.IsOnline(id, request.Now) ? 1 : 0, 0],
            clan_name = clan?.Name ?? "",
            clan_icon = clan?.Icon ?? "",
            value = value,
        };
    }
}
