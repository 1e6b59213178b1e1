namespace Game;

/// <summary>The tournament on the main screen: the league, and while there is a tour the player's place in it.</summary>
public class TournamentMainButton : Component
{
    public Node switchWait = null!, switchActive = null!, switchFinish = null!, switchDisabled = null!;

    public LeagueIcon leagueIcon = null!;
    public Label placeText = null!;
    public Label disabledText = null!;
    public TimerItem timerItem = null!;

    public void updateButton()
    {
        var (level, left) = (AppSettings.permits.lvl_tournament, OwnTournament.TourLeft);
        var isOpen = AppData.profileData.profile.level >= level;
        var hasTour = isOpen && OwnTournament.HasTour;
        switchDisabled.Active = !isOpen;
        disabledText.Text = JsonLocalization.Localize("Main.Hint_low_level", level);
        switchWait.Active = isOpen && !hasTour;
        switchActive.Active = hasTour;
        switchFinish.Active = hasTour && left <= 0;
        leagueIcon.league = AppData.profileData.profile.league;
        placeText.Text = OwnTournament.Summary.place.ToString();
        timerItem.Node.Active = hasTour && left > 0;
        if (left > 0) timerItem.updateTime(left, updateButton);
        IndicatorsManager.Instance?.setIndicatorState("tournament_fin", switchFinish.Active);
    }

    protected override void OnCreate() => this.Listen<Tournament2Data>(_ => updateButton());
}
