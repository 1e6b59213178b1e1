namespace Game;

/// <summary>The season of the tournament: its tour, its track of awards, the leagues and the best players.</summary>
public class Tournament2Popup : Popup
{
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
        networkController?.doRequest("tournamentData", "tournament2");
    }

    public override void OnShow() => GuideController.Instance?.doNextGuideStep(GetPopupConfig());

    private void Begin()
    {
        mainTabs.setNotification("Awards", SeasonTrack.HasAwards(OwnTournament.Data));
        mainTabs.switchToWanted();
        if (OwnTournament.Data.prev_finished == 1 && PopupManager.Instance.Has(PopupType.TOURNAMENT_SEASON_FINISH))
            Open(PopupType.TOURNAMENT_SEASON_FINISH, new TournamentOpenData { tournament2Data = OwnTournament.Data });
        CompleteLoad();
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
