namespace Game;

/// <summary>The season of the tournament: its tour, its track of awards, the leagues and the best players.</summary>
public class Tournament2Popup : Popup
{
    /// <summary>What is refused when another game was faster, or the season has ended meanwhile.</summary>
    private static readonly string[] refusable =
    [
        "joinTournamentData", "tournamentFinishAwardData",
        "tournamentCollectAwardData", "tournamentCollectBankData", "tournamentCollectAllAwardsData", "tournamentSkipLevelData", "tournamentSeasonPassData",
    ];

    private int toldSeason;

    public Tabs mainTabs = null!;

    /// <summary>The tour's group, or the way into a tour.</summary>
    public Node pageTournamentOpponents = null!, pageTournamentJoin = null!;

    /// <summary>Ruby is only spent on the track.</summary>
    public Node resources = null!;

    public bool isTabTournament => mainTabs.current == "Tournament";

    protected override string ScreenName => "TournamentPopup";

    public override void OnLoad()
    {
        mainTabs.onSwitch = OnSwitch;
        mainTabs.switchTo(mainTabs.first);
        this.Listen<Tournament2Data>(_ => ShowTour());
        this.Listen<IndicatorStateEventParam>("onIndicatorOn", dot =>
        {
            if (dot.name == "tournament") mainTabs.setNotification("Awards", dot.isOn);
        });
        this.ListenToAnswer("tournamentData", _ => Begin());
        foreach (var name in new[] { "joinTournamentData", "tournamentFinishAwardData", "tournamentChangeData" })
            this.ListenToAnswer(name, _ => mainTabs.switchTo(mainTabs.first));
        foreach (var name in refusable)
        {
            // Of an answer that was lost the next tap brings the same again.
            this.ListenToRefusal(name, error =>
            {
                if (error > 0) networkController?.doBackgroundRequest("tournamentData", "tournament2");
            });
        }
        // With the last award of a season come its results, and after those the results of the next one that has ended.
        foreach (var name in new[] { "tournamentFinishAwardData", "tournamentCollectAllAwardsData" })
            this.ListenToAnswer(name, static _ => networkController?.doBackgroundRequest("tournamentData", "tournament2"));
        networkController?.doRequest("tournamentData", "tournament2");
    }

    public override void OnShow()
    {
        GuideController.Instance?.doNextGuideStep(GetPopupConfig());
        ShowSeasonEnd();
    }

    private void Begin()
    {
        mainTabs.setNotification("Awards", SeasonTrack.HasAwards(OwnTournament.Data));
        if (popupData is not { IsLoaded: true }) mainTabs.switchToWanted();
        CompleteLoad();
        ShowSeasonEnd();
    }

    /// <summary>Tells of each season once, and not before the player is back from what his last tour has brought.</summary>
    private void ShowSeasonEnd()
    {
        if (OwnTournament.Data.prev_finished != 1 || OwnTournament.LastSeason == toldSeason || !Node.Shown) return;
        toldSeason = OwnTournament.LastSeason;
        Open(PopupType.TOURNAMENT_SEASON_FINISH);
    }

    private void OnSwitch(string name)
    {
        resources.Active = name == "Awards";
        TournamentTimer.Instance?.Renew();
        if (name == "Awards") GuideController.Instance?.doGuide(GetPopupConfig(), "season_awards_tab");
        else if (name == "Leagues") GuideController.Instance?.doGuide(GetPopupConfig(), "leagues_tab");
    }

    private void ShowTour()
    {
        pageTournamentOpponents.Active = OwnTournament.Data.ulist.Count > 0;
        pageTournamentJoin.Active = !pageTournamentOpponents.Active;
    }
}
