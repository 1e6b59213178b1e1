namespace Game;

/// <summary>
/// The player's season and the tour he is in, as answers change them. What the server has told last lies in <see cref="Data"/>,
/// a summary in the profile; only this class changes either. Whoever shows them listens to <see cref="Tournament2Data"/> and
/// reads them anew, for a loaded season is another record.
/// </summary>
internal static class OwnTournament
{
    public static Tournament2Data Data => AppData.tournament;

    /// <summary>Seconds; below 0 once it is over.</summary>
    public static int TourLeft => new Countdown(Summary.exp_time, Summary.exp_start).Left;

    public static int SeasonLeft => new Countdown(Data.season_exp, Data.season_exp_start).Left;

    /// <summary>The player is in a tour, or has not taken its award yet.</summary>
    public static bool HasTour => Summary.place > 0;

    public static bool IsTourOver => HasTour && TourLeft <= 0;

    /// <summary>The end of his tour, or else of the last season, is there to be looked at.</summary>
    public static bool HasResults => HasTour ? IsTourOver : AppData.profileData.season_prev_finished == 1;

    /// <summary>The number of the season that he has results of. Others may have gone by since.</summary>
    public static int LastSeason => Data.prev_season > 0 ? Data.prev_season : Data.season - 1;

    /// <summary>What the consumables of the store add to the cups of a tour in which he has won.</summary>
    public static int CupsBonus => Misc.getStoreCount("tour_rating", "");

    /// <summary>Where one more victory would put the player. Of two with as many, the newer player is before the other.</summary>
    public static int PlaceAfterWin
    {
        get
        {
            var goal = Summary.wins + 1;
            return 1 + Data.ulist.Count(other => other.id != AppData.myId && (other.wins > goal || (other.wins == goal && other.id > AppData.myId)));
        }
    }

    /// <summary>What the main screen shows of it.</summary>
    public static TournamentData Summary => AppData.profileData.tournament;

    private static ProfileData Profile => AppData.profileData.profile;

    /// <summary>The cups that a place brings to who has won so often.</summary>
    public static int CupsOf(int place, int wins) => Misc.getTournamentRatingByPlace(place) + (wins > 0 ? CupsBonus : 0);

    public static string GainText(int amount) => amount > 0 ? $"+{amount}" : $"{amount}";

    /// <summary>A season that the server has told in full.</summary>
    public static void Load(Tournament2Data season)
    {
        AppData.tournament = season;
        season.season_exp_start = (float)Time.Real;
        SetTour(season.exp_time, season.ulist);
        (Summary.season_level, AppData.profileData.season_prev_finished) = (season.season_level, season.prev_finished);
        if (season.league != Profile.league) SetLeague(season.league, season.rating);
        Change(static _ => { });
    }

    /// <summary>Changes what is known of the season, and tells.</summary>
    public static void Change(Action<Tournament2Data> change)
    {
        // An offer may change a season that was never looked at, or not for long: the profile knows more of it.
        (Data.season_level, Data.prev_finished) = (Summary.season_level, AppData.profileData.season_prev_finished);
        change(Data);
        (Summary.season_level, AppData.profileData.season_prev_finished) = (Data.season_level, Data.prev_finished);
        // What was collected in it the profile doesn't know.
        if (Data.season > 0) IndicatorsManager.Instance?.setIndicatorState("tournament", SeasonTrack.HasAwards(Data));
        Tell(isPopup: true);
    }

    /// <summary>A tour that has just begun.</summary>
    public static void Join(Tournament2Data tour)
    {
        SetTour(tour.exp_time, tour.ulist);
        Tell(isPopup: true);
    }

    /// <summary>What has happened meanwhile. Only the tournament's own screen gets the whole group.</summary>
    public static void Refresh(Tournament2Data news, bool isPopup)
    {
        if (isPopup) SetTour(news.exp_time, news.ulist);
        else SetSummary(news.exp_time, news.place, news.wins);
        Tell(isPopup);
    }

    /// <summary>The player has taken what his place has brought him.</summary>
    public static void Finish(TournamentFinishAwardData award)
    {
        SetTour(0, award.ulist ?? []);
        SetSummary(0, 0, 0);
        Misc.spentStoreItem("tour_rating", "");
        SetLeague(award.new_league > 0 ? award.new_league : Profile.league, award.new_rating > 0 ? award.new_rating : Profile.rating);
        Change(season =>
        {
            if (award.new_league > 0) season.league = award.new_league;
            if (award.new_level > 0) season.season_level = award.new_level;
            (season.rating, season.season_medals) = (award.new_rating, award.new_medals);
        });
    }

    private static void SetTour(int seconds, List<TournamentDataItem> group)
    {
        (Data.exp_time, Data.exp_start, Data.ulist) = (seconds, (float)Time.Real, group);
        var place = group.FindIndex(static member => member.id == AppData.myId);
        SetSummary(seconds, place + 1, place >= 0 ? group[place].wins : 0);
    }

    private static void SetSummary(int seconds, int place, int wins) =>
        (Summary.exp_time, Summary.exp_start, Summary.place, Summary.wins) = (seconds, (int)Time.Real, place, wins);

    private static void SetLeague(int league, int rating) => (Profile.league, Profile.rating) = (league, rating);

    private static void Tell(bool isPopup)
    {
        Data.isPopup = isPopup;
        EventHolder<Tournament2Data>.Send(Data);
    }
}
