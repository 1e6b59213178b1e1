namespace LocalServer;

/// <summary>
/// Who has the most cups in a season. Those of players stand on the season's leaderboard; those of the computer's follow
/// from the time, as each of them gathers some every day.
/// </summary>
internal static class SeasonTop
{
    /// <summary>Of a season, each with some cups for everybody.</summary>
    private const int Parts = 28;

    private const int Highest = 6000, MostGathered = 1500, Shown = 200;

    /// <summary>Notes the cups that a player has in a season.</summary>
    public static void Note(Request request, SeasonProgress season)
    {
        BoardOf(request.Store, season.Number).Set(request.Player.Id, season.Rating);
        BoardOf(request.Store, Seasons.Of(request.Now)).ForgetOlder();
    }

    /// <param name="isLast">The season before, as it has ended.</param>
    /// <param name="country">Only those who come from there; null for all.</param>
    /// <returns>The best, and the player himself if he is below them.</returns>
    public static (List<SocialPlayerItem> Best, SocialPlayerItem? Own) Rank(Request request, bool isLast, string? country)
    {
        var (store, player, season) = (request.Store, request.Player, request.Player.Season.Number - (isLast ? 1 : 0));
        var part = isLast ? Parts : Today(request.Now);
        var ratings = BoardOf(store, season).Best(int.MaxValue).ToDictionary(static player => player.Id, static player => player.Score);
        if (!isLast)
            ratings[player.Id] = player.Season.Rating;
        var faces = store.GetComputerFaces();
        foreach (var id in faces.Keys)
            ratings[id] = RatingOf(id, season, part);
        foreach (var (id, face) in store.FindFaces(ratings.Keys.Where(id => !faces.ContainsKey(id))))
            faces[id] = face;
        var ranking = (from known in ratings
                       where country == null || faces[known.Key].Country == country
                       orderby known.Value descending, known.Key descending
                       select known.Key).ToList();
        var place = ranking.IndexOf(player.Id) + 1;
        return ([.. ranking.Take(Shown).Select(Row)], place > Shown ? Row(player.Id, place - 1) : null);

        SocialPlayerItem Row(int id, int index)
        {
            var row = store.CreatePlayerRow(id, faces[id], ratings[id]);
            row.idx = index + 1;
            return row;
        }
    }

    /// <summary>The cups that a player has now, be he of the computer or not.</summary>
    public static int CupsOf(this Store store, int id, int now) =>
        ComputerPlayers.IsComputer(id) ? RatingOf(id, Seasons.Of(now), Today(now)) : store.FindPlayer(id)?.Season.Rating ?? 0;

    private static int RatingOf(int id, int season, int part)
    {
        var (random, way) = (new Random(season * ComputerPlayers.Count + id), (id - ComputerPlayers.FirstId + 1f) / ComputerPlayers.Count);
        // Few are far up, so that who plays every day finds himself on the list.
        var cups = Highest * MathF.Pow(way, 8);
        for (; part > 0; part--)
            cups += 2 * MostGathered / Parts * way * random.NextSingle() * random.NextSingle();
        return (int)cups;
    }

    private static int Today(int now) => Parts - (int)((long)Seasons.Left(now) * Parts / AppSettings.tournament2.tour2_season_time);

    private static Board BoardOf(Store store, int season) => store.Board("season", season);
}
