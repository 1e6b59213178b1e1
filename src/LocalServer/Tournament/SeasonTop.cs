namespace LocalServer;

/// <summary>
/// The leaderboard of a season, by cups. The players' cups are saved; those of computer players are computed from the time, as
/// they gain some every day.
/// </summary>
internal static class SeasonTop
{
    /// <summary>Parts of a season. With each part, computer players gain some cups.</summary>
    private const int PartsPerSeason = 28;

    /// <summary>Cups with which the strongest computer player starts a season.</summary>
    private const int MaxStartCups = 6000;

    /// <summary>Cups that the strongest computer player gains in a season on average.</summary>
    private const int MeanGain = 750;

    private const int MaxRows = 200;

    /// <summary>Saves the player's cups on the season's leaderboard.</summary>
    public static void SaveRating(Request request, SeasonProgress season)
    {
        BoardOf(request.Store, season.Number).Set(request.Player.Id, season.Rating);
        BoardOf(request.Store, Seasons.Of(request.Now)).DeleteOldPeriods();
    }

    /// <param name="isLast">True for the final result of the previous season.</param>
    /// <param name="country">Code of the country whose players are listed; null for all.</param>
    /// <returns>The best players, and the player himself if he isn't among them.</returns>
    public static (List<SocialPlayerItem> Best, SocialPlayerItem? Own) GetTop(Request request, bool isLast, string? country)
    {
        var (store, player) = (request.Store, request.Player);
        var season = isLast ? player.Season.Number - 1 : player.Season.Number;
        var part = isLast ? PartsPerSeason : PartAt(request.Now);

        var cups = BoardOf(store, season).ListBest(int.MaxValue).ToDictionary(static row => row.Id, static row => row.Score);
        if (!isLast)
            cups[player.Id] = player.Season.Rating;
        var faces = store.GetComputerFaces();
        foreach (var id in faces.Keys)
            cups[id] = ComputeCups(id, season, part);
        var players = cups.Keys.Where(id => !faces.ContainsKey(id));
        foreach (var (id, face) in store.FindFaces(players))
            faces[id] = face;

        var ranking = (from entry in cups
                       where country == null || faces[entry.Key].Country == country
                       orderby entry.Value descending, entry.Key descending
                       select entry.Key).ToList();
        var best = ranking.Take(MaxRows).Select(CreateRow).ToList();
        var ownIndex = ranking.IndexOf(player.Id);
        return (best, ownIndex >= MaxRows ? CreateRow(player.Id, ownIndex) : null);

        SocialPlayerItem CreateRow(int id, int index)
        {
            var row = store.CreatePlayerRow(id, faces[id], cups[id]);
            row.idx = index + 1;
            return row;
        }
    }

    /// <summary>The present cups of a player or computer player.</summary>
    public static int CupsOf(this Store store, int id, int now) => ComputerPlayers.IsComputer(id)
        ? ComputeCups(id, Seasons.Of(now), PartAt(now))
        : store.FindPlayer(id)?.Season.Rating ?? 0;

    private static int ComputeCups(int id, int season, int part)
    {
        // The product of two random numbers is a quarter on average.
        const int maxGainPerPart = 4 * MeanGain / PartsPerSeason;
        var random = new Random(season * ComputerPlayers.Count + id);
        var strength = (id - ComputerPlayers.FirstId + 1f) / ComputerPlayers.Count;

        // Only a few have many cups, so that a player who fights every day gets onto the leaderboard.
        var cups = MaxStartCups * MathF.Pow(strength, 8);
        for (; part > 0; part--)
            cups += maxGainPerPart * strength * random.NextSingle() * random.NextSingle();
        return (int)cups;
    }

    /// <summary>How many parts of the season have begun.</summary>
    private static int PartAt(int now)
    {
        var partsLeft = (long)Seasons.SecondsLeft(now) * PartsPerSeason / AppSettings.tournament2.tour2_season_time;
        return PartsPerSeason - (int)partsLeft;
    }

    private static Leaderboard BoardOf(Store store, int season) => store.Leaderboard("season", season);
}
