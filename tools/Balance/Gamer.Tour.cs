using System.Globalization;

namespace Balance;

internal partial class Gamer
{
    /// <summary>Where the tournament's other players are kept; without it he doesn't play it.</summary>
    public Store? Rivals { get; private set; }

    /// <summary>The fights of the tournament that he has a mind for each time he comes.</summary>
    private int zeal;

    /// <summary>Of each tour: the place, the victories and the fights.</summary>
    public List<(int Place, int Medals, int Fights)> Tours { get; } = [];

    public SeasonProgress Season => own.Season;

    public SeasonProgress? LastSeason => own.LastSeason;

    private int tourFights;

    /// <param name="device">The one on which a person goes on with his game, if any.</param>
    public void Enter(Store rivals, int fights, string device = "")
    {
        (Rivals, zeal) = (rivals, fights);
        if (device == "")
            rivals.Add($"player_{own.Id}", own);
        else
            own = rivals.GetOrCreatePlayer(device, random, begin);
    }

    /// <summary>What the server does beside his requests: clan, friends and the leaderboards of the day. Then he reads his news.</summary>
    public void MeetOthers()
    {
        (own.Nick, own.Skin) = ("Zog", "gorvin");
        own.Guide = string.Join(',', AppSettings.introdata.items.Select(static step => step.id).Distinct());
        Neighbours.Settle(Rivals!);
        if (own.Clan == 0 && ((ClansListData)Ask("clans/filter", ("can_join", 1))!).clans_list.Find(static clan => clan.type == "public") is { } clan)
            Ask("clans/join", ("id", clan.id));
        Company.Visit(Rivals!, own.Id, 0, new(), random, now);
        FriendSimulation.Run(Rivals!, own.Id, new(), random, now);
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
        for (var fight = 0; fight < zeal && own.Energy.ToData(now).count >= TourFights.Energy; fight++)
        {
            var others = ((Tournament2Data)Ask("tournament2/refresh")!).ulist.FindAll(static member => member.can_play);
            if (others.Count == 0)
                return;
            tourFights++;
            Ask("battle/tournament", ("id", others[random.Next(others.Count)].id.ToString(CultureInfo.InvariantCulture)));
        }
    }

    /// <summary>The awards of the season that runs, and all that is left of those before it.</summary>
    private void CollectSeasons()
    {
        while (Make("").FindClosedSeason() != null)
            Ask("tournament2/collect_all_rewards");
        for (var level = 1; level <= Math.Min(own.Season.Level, AppSettings.tournament2.tour2_sr_max_level); level++)
            if (!SeasonTrack.IsCollected(own.Season.Claims.KeysOf("common"), level))
                Ask("tournament2/collect_reward", ("key", level));
    }
}
