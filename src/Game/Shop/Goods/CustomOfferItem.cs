namespace Game;

/// <summary>A service that can be used later: a picture, and how often it works.</summary>
public class CustomOfferItem : OfferCustomContent
{
    /// <summary>The season's pass tells what it brings the player at his level.</summary>
    protected override void onOfferDataChanged() => Node.Below<TournamentPassInfo>()?.season_level = OwnTournament.Summary.season_level;
}
