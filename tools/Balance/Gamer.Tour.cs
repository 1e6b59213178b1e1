using System.Globalization;

namespace Balance;

internal partial class Gamer
{
    /// <summary>Database with the other players of the tournament. Without one the player doesn't take part.</summary>
    public Store? Rivals { get; private set; }

    /// <summary>Tournament fights for each time that the player starts the game.</summary>
    private int zeal;

    /// <summary>Results of each tour: rank, fights won, and all fights.</summary>
    public List<(int Place, int Medals, int Fights)> Tours { get; } = [];

    public SeasonProgress Season => own.Season;

    public SeasonProgress? LastSeason => own.LastSeason;

    private int tourFights;

    /// <param name="device">Id of the device for which the game is saved; "" for a simulation.</param>
    public void Enter(Store rivals, int fights, string device = "")
    {
        (Rivals, zeal) = (rivals, fights);
        if (device == "")
            rivals.Add($"player_{own.Id}", own);
        else
            own = rivals.PlayerOf(device, random, begin);
    }

    /// <summary>
    /// Does what the server does between a player's requests: clan, friends and daily leaderboards. Then loads the profile to
    /// collect the prizes.
    /// </summary>
    public void MeetOthers()
    {
        (own.Nick, own.Skin) = ("Zog", "gorvin");
        own.Guide = string.Join(',', AppSettings.introdata.items.Select(static step => step.id).Distinct());
        Neighbours.Settle(Rivals!);
        if (own.Clan == 0 && ((ClansListData)Ask("clans/filter", ("can_join", 1))!).clans_list.Find(static clan => clan.type == "public") is { } clan)
            Ask("clans/join", ("id", clan.id));
        Company.Visit(Rivals!, own.Id, 0, new(), random, now);
        Acquaintances.Visit(Rivals!, own.Id, new(), random, now);
        DayTop.Note(Rivals!, own);
        DayPrizes.Close(Rivals!, own.Id, now);
        do
        {
            var news = Make("main");
            AllPaths.Table["main"](news);
            news.Shown.ForEach(takeBack => takeBack(own));
        }
        while (own.Deeds.Prizes.Count > 0);
    }

    private void PlayTour()
    {
        if (Rivals == null || Level < AppSettings.permits.lvl_tournament)
            return;
        var tour = (Tournament2Data)Ask("tournament2/refresh")!;
        if (tour is { place: > 0, exp_time: 0 })
        {
            Tours.Add((tour.place, tour.wins, tourFights));
            tourFights = 0;
            Ask("tournament2/take_award");
            tour = new();
        }
        CollectSeasons();
        if (tour.place == 0)
            tour = (Tournament2Data)Ask("tournament2/join_tour")!;
        for (var fight = 0; fight < zeal && own.Energy.Send(now).count >= TourFights.Energy; fight++)
        {
            var others = ((Tournament2Data)Ask("tournament2/refresh")!).ulist.FindAll(static member => member.can_play);
            if (others.Count == 0)
                return;
            tourFights++;
            Ask("battle/tournament", ("id", others[random.Next(others.Count)].id.ToString(CultureInfo.InvariantCulture)));
        }
    }

    /// <summary>Collects the awards of the current season, and all left from earlier ones.</summary>
    private void CollectSeasons()
    {
        while (Make("").ClosedSeason() != null)
            Ask("tournament2/collect_all_rewards");
        for (var level = 1; level <= Math.Min(own.Season.Level, AppSettings.tournament2.tour2_sr_max_level); level++)
            if (!SeasonTrack.IsCollected(own.Season.Claims.Of("common"), level))
                Ask("tournament2/collect_reward", ("key", level));
    }
}
