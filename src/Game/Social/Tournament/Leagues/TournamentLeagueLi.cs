namespace Game;

/// <summary>A rung of the ladder of leagues: passed, the player's own, or still above him.</summary>
public class TournamentLeagueLi : Component
{
    public LeagueIcon leagueIcon = null!;
    public Label leagueName = null!;

    /// <summary>The cups at which it begins.</summary>
    public Label? ratingText;

    /// <summary>On the player's own rung: the way to the next.</summary>
    public Node? progressBar;

    public Label? missingText;
    public PlayerFace? face;

    /// <summary>The award for reaching it, and that the player has got it.</summary>
    public Node awardsContainer = null!;
    public Template awardTemplate = null!;
    public Node? switchCollected;

    public Node? switchNormal;

    /// <summary>Nobody loses cups here.</summary>
    public Node switchSave = null!;

    public void Show(int league, Tournament2Data season)
    {
        var data = AppSettings.tournament2_leagues.items[league - 1];
        Node.Name = $"League_{league}";
        leagueIcon.league = league;
        leagueName.Text = JsonLocalization.Localize($"Tournament.League_{league}");
        leagueName.Color = Misc.getLeagueColor(data.name);
        ratingText?.Text = data.jump_rating.ToString();
        switchCollected?.Active = league < season.league;
        switchNormal?.Active = league > season.league;
        switchSave.Active = league == AppSettings.tournament2.tour2_agressive_league && league <= season.league;
        foreach (var award in data.jump_award.Split(',', StringSplitOptions.RemoveEmptyEntries))
            awardTemplate.Create<ValuePad>(awardsContainer)!.stringData = award;
        if (progressBar == null) return;
        Misc.setLeagueProgress(progressBar, season.rating, league);
        var missing = Misc.getTournamentLeagueMaxRating(league) - season.rating;
        missingText?.Text = missing > 0 ? JsonLocalization.Localize("Popup.Tournament.Label_cups_missing", missing) : "";
        face?.skin = AppData.profileData.profile.skin;
    }
}
