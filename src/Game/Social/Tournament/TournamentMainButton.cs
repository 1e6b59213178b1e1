namespace Game;

/// <summary>The tournament's button on the main screen: the league, the rank in a running tour, and a mark for results.</summary>
public class TournamentMainButton : Component
{
    public Node switchWait = null!, switchActive = null!, switchFinish = null!, switchDisabled = null!;

    public LeagueIcon leagueIcon = null!;
    public Label placeText = null!;
    public Label disabledText = null!;
    public TimerItem timerItem = null!;

    public void updateButton()
    {
        var (level, left) = (AppSettings.permits.lvl_tournament, OwnTournament.TourSecondsLeft);
        var isOpen = AppData.profileData.profile.level >= level;
        var (hasTour, hasResults) = (isOpen && OwnTournament.HasTour, isOpen && OwnTournament.HasResults);
        switchDisabled.Active = !isOpen;
        disabledText.Text = JsonLocalization.Localize("Main.Hint_low_level", level);
        switchWait.Active = isOpen && !hasTour && !hasResults;
        switchActive.Active = hasTour;
        switchFinish.Active = hasResults;
        leagueIcon.league = AppData.profileData.profile.league;
        placeText.Text = OwnTournament.Summary.place.ToString();
        timerItem.Node.Active = hasTour && left > 0;
        if (left > 0)
            timerItem.updateTime(left, updateButton);
        IndicatorsManager.Instance?.setIndicatorState("tournament_fin", switchFinish.Active);
    }

    protected override void OnCreate() => this.Listen<Tournament2Data>(_ => updateButton());
}
