namespace Game;

/// <summary>The rewards for a group of ranks at the end of the older tournament.</summary>
public class TournamentGroupRow : Component
{
    public LeagueAwards awards = null!;

    /// <summary>The league to which the first group rises.</summary>
    public Node nextLeague = null!;

    public Image leagueImage = null!;
    public Label divisionText = null!;

    public int league { get; private set; }

    /// <summary>The group of ranks, from 1 to 3. Group 1 rises to the next league.</summary>
    public int place { get; private set; }

    public void Init(int ofLeague, int ofPlace)
    {
        league = ofLeague;
        place = ofPlace;
        var leagues = AppSettings.tournament.items;
        var row = leagues.Find(row => row.league == league) ?? new();
        var (coins, gorvinium, chest) = place switch
        {
            1 => (row.jump_coins, row.jump_gorvinium, row.jump_chest),
            2 => (row.grp2_coins, 0, row.grp2_chest),
            3 => (row.grp3_coins, 0, row.grp3_chest),
            _ => (0, 0, ""),
        };
        awards.Show(coins, gorvinium, chest);
        nextLeague.Active = place == 1 && leagues.Count > 0 && league < leagues[^1].league;
        if (nextLeague.Active)
            LeagueAwards.ShowBadge(leagueImage, divisionText, league + 1);
    }
}
