namespace Game;

/// <summary>The list of leagues, the highest at the top. It opens at the player's league.</summary>
public class TournamentPageLeagues : Component
{
    private (int League, int Rating) shown;

    /// <summary>
    /// True until the list has scrolled to the player's league. Then it stays where the player has scrolled to, also while he
    /// looks at another tab.
    /// </summary>
    private bool mustScroll;

    public Scroll list = null!;
    public Node itemsContainer = null!;
    public Template leagueTemplate = null!, currentTemplate = null!;

    private TournamentLeagueLi? currentLeague;

    protected override void OnCreate()
    {
        this.Listen<Tournament2Data>(_ => Show());
        Show();
    }

    protected override void OnEnable() => ScrollToLeague();

    private void Show()
    {
        var season = OwnTournament.Data;
        // The record also changes with the tour, which isn't shown here.
        if (shown == (season.league, season.rating))
            return;
        shown = (season.league, season.rating);
        itemsContainer.DestroyChildren();
        currentLeague = null;
        for (var league = AppSettings.tournament2_leagues.items.Count; league > 0; league--)
        {
            var isCurrent = league == season.league;
            var template = isCurrent ? currentTemplate : leagueTemplate;
            var row = template.Create<TournamentLeagueLi>(itemsContainer)!;
            row.Show(league, season);
            if (isCurrent)
                currentLeague = row;
        }
        mustScroll = true;
        ScrollToLeague();
    }

    private void ScrollToLeague()
    {
        if (!mustScroll || !IsWorking || currentLeague is not { } row)
            return;
        Run(async steps =>
        {
            await Misc.scrollToItem(steps, list, row.Node, setimmediately: true);
            mustScroll = false;
        });
    }
}
