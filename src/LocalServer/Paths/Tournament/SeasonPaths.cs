using System.Globalization;

namespace LocalServer;

/// <summary>The tournament's season: its track of awards, and what is left of the season before.</summary>
internal static class SeasonPaths
{
    public static readonly PathTable Table = new()
    {
        { "tournament2", Load },
        { "tournament2/collect_reward", Collect },
    };

    private static Tournament2Data Load(Request request)
    {
        var (player, season, tour) = (request.Player, request.Player.Season, request.TourOfPlayer());
        var answer = new Tournament2Data
        {
            season = season.Number,
            season_exp = Seasons.Left(request.Now),
            exp_time = tour?.Left(request.Now) ?? 0,
            ulist = TourPaths.List(request, tour),
            league = season.League,
            rating = season.Rating,
            season_pass = season.HasPass ? 1 : 0,
            season_level = season.Level,
            season_medals = season.Medals,
            rewards_common = season.Claims.Of("common"),
            rewards_pass = season.Claims.Of("pass"),
        };
        answer.place = answer.ulist.FindIndex(member => member.id == player.Id) + 1;
        answer.wins = answer.ulist.Find(member => member.id == player.Id)?.wins ?? 0;
        if (player.LastSeason is not { } last)
            return answer;
        answer.prev_finished = 1;
        answer.prev_league = last.League;
        answer.prev_rating = last.Rating;
        answer.prev_season_pass = last.HasPass ? 1 : 0;
        answer.prev_season_level = last.Level;
        answer.prev_season_medals = last.Medals;
        answer.prev_rewards_common = last.Claims.Of("common");
        answer.prev_rewards_pass = last.Claims.Of("pass");
        answer.prev_coins_bank = last.Claims.Of("bank") == "" ? 0 : 1;
        return answer;
    }

    /// <summary>The season that the request is about: this one, or with "prev" the one before.</summary>
    private static (SeasonProgress Season, bool IsLast) Named(Request request) => request.Number("prev") != 1
        ? (request.Player.Season, false)
        : (request.Player.LastSeason ?? throw new Refused(Code.Senseless, "nothing is left of the season before"), true);

    private static TournamentAwardData Collect(Request request)
    {
        var (season, isLast) = Named(request);
        var (level, pass) = (request.Number("key"), request.Number("pass") == 1);
        if (level < 1 || level > season.Level || (pass && !season.HasPass) || SeasonTrack.Award(level, pass, isLast) is not { } award)
            throw new Refused(Code.Senseless, $"level {level} has no award for the player");
        var list = pass ? "pass" : "common";
        season.Claims.Take(list, level.ToString(CultureInfo.InvariantCulture));
        var answer = new TournamentAwardData();
        answer.SetValue((isLast ? "prev_rewards_" : "rewards_") + list, season.Claims.Of(list));
        new Grant(request, answer).Add(award.type, award.value);
        return answer;
    }
}
