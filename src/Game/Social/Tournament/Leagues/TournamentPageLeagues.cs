namespace Game;

/// <summary>The list of leagues, the highest at the top. It opens at the player's league.</summary>
public class TournamentPageLeagues : Component
{
    private (int League, int Rating) shown;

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
        ScrollToLeague();
    }

    private void ScrollToLeague()
    {
        if (IsWorking && currentLeague is { } row)
            Run(steps => Misc.scrollToItem(steps, list, row.Node, setimmediately: true));
    }
}
