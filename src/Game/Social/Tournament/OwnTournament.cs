namespace Game;

/// <summary>
/// The player's season and tour. The server's last answer is in <see cref="Data"/>, a summary of it in the profile; only this
/// class changes them. Screens that show them listen to <see cref="Tournament2Data"/> and read <see cref="Data"/> again, as a
/// loaded season is a new object.
/// </summary>
internal static class OwnTournament
{
    public static Tournament2Data Data => AppData.tournament;

    /// <summary>Seconds; 0 or less when the tour is over.</summary>
    public static int TourSecondsLeft => new Countdown(Summary.exp_time, Summary.exp_start).Left;

    public static int SeasonSecondsLeft => new Countdown(Data.season_exp, Data.season_exp_start).Left;

    /// <summary>True while the player is in a tour, and then until its reward is taken.</summary>
    public static bool HasTour => Summary.place > 0;

    public static bool IsTourOver => HasTour && TourSecondsLeft <= 0;

    /// <summary>True if the player has results to see: those of a tour or else those of a season.</summary>
    public static bool HasResults => HasTour ? IsTourOver : AppData.profileData.season_prev_finished == 1;

    /// <summary>
    /// Number of the season whose results and rewards the player has. It may not be the one just before this season.
    /// </summary>
    public static int LastSeason => Data.prev_season > 0 ? Data.prev_season : Data.season - 1;

    /// <summary>Cups that consumables add to the result of a tour with at least one win.</summary>
    public static int CupsBonus => Misc.getStoreCount("tour_rating", "");

    /// <summary>
    /// The player's rank after one more win. Of players with the same number of wins, the one with the higher id comes first.
    /// </summary>
    public static int RankAfterWin
    {
        get
        {
            var goal = Summary.wins + 1;
            return 1 + Data.ulist.Count(other => other.id != AppData.myId && IsAhead(other));

            bool IsAhead(TournamentDataItem other) =>
                other.wins > goal || (other.wins == goal && other.id > AppData.myId);
        }
    }

    /// <summary>The summary in the profile, which the main screen shows.</summary>
    public static TournamentData Summary => AppData.profileData.tournament;

    private static ProfileData Profile => AppData.profileData.profile;

    /// <summary>The cups for a rank in the tour. May be negative.</summary>
    public static int CupsOf(int rank, int wins) => Misc.getTournamentRatingByPlace(rank) + (wins > 0 ? CupsBonus : 0);

    public static string ToSignedText(int amount) => amount > 0 ? $"+{amount}" : $"{amount}";

    /// <summary>Takes over the server's answer with the whole season.</summary>
    public static void Load(Tournament2Data season)
    {
        AppData.tournament = season;
        season.season_exp_start = (float)Time.Real;
        SetTour(season.exp_time, season.ulist);
        if (season.league != Profile.league)
            (Profile.league, Profile.rating) = (season.league, season.rating);
        OnSeasonChanged();
    }

    /// <summary>Changes the season and notifies the screens.</summary>
    public static void Change(Action<Tournament2Data> change)
    {
        // Data may be empty or old when an offer changes the season, but the profile is up to date.
        Data.season_level = Summary.season_level;
        Data.prev_finished = AppData.profileData.season_prev_finished;
        change(Data);
        OnSeasonChanged();
    }

    /// <summary>
    /// Updates the tour, or starts one. Only the answers for the tournament's screen contain the other members.
    /// </summary>
    public static void Refresh(Tournament2Data update, bool isPopup)
    {
        if (isPopup)
            SetTour(update.exp_time, update.ulist);
        else
            SetSummary(update.exp_time, update.place, update.wins);
        Notify(isPopup);
    }

    /// <summary>Ends the tour after the player has taken its reward.</summary>
    public static void Finish(TournamentFinishAwardData award)
    {
        SetTour(0, award.ulist ?? []);
        SetSummary(0, 0, 0);
        Misc.spentStoreItem("tour_rating", "");
        Change(season =>
        {
            if (award.new_league > 0)
                season.league = Profile.league = award.new_league;
            if (award.new_rating > 0)
                Profile.rating = award.new_rating;
            if (award.new_level > 0)
                season.season_level = award.new_level;
            season.rating = award.new_rating;
            season.season_medals = award.new_medals;
        });
    }

    private static void SetTour(int seconds, List<TournamentDataItem> group)
    {
        Data.exp_time = seconds;
        Data.exp_start = (float)Time.Real;
        Data.ulist = group;
        var index = group.FindIndex(static member => member.id == AppData.myId);
        SetSummary(seconds, index + 1, index >= 0 ? group[index].wins : 0);
    }

    private static void SetSummary(int seconds, int rank, int wins)
    {
        Summary.exp_time = seconds;
        Summary.exp_start = (int)Time.Real;
        Summary.place = rank;
        Summary.wins = wins;
    }

    /// <summary>Updates the profile, the red dot and the screens.</summary>
    private static void OnSeasonChanged()
    {
        Summary.season_level = Data.season_level;
        AppData.profileData.season_prev_finished = Data.prev_finished;

        // The rewards that were taken are only known once the season is loaded.
        if (Data.season > 0)
        {
            var hasAwards = SeasonTrack.HasAvailableAwards(Data, OwnHero.UsefulRewards);
            IndicatorsManager.Instance?.setIndicatorState("tournament", hasAwards);
        }
        Notify(isPopup: true);
    }

    private static void Notify(bool isPopup)
    {
        Data.isPopup = isPopup;
        EventHolder<Tournament2Data>.Send(Data);
    }
}
