namespace Game;

/// <summary>Content of cards that need no code of their own: consumables, and the season pass.</summary>
public class CustomOfferItem : OfferCustomContent
{
    /// <summary>Only the layout of the season pass contains a <see cref="TournamentPassInfo"/>.</summary>
    protected override void onOfferDataChanged() =>
        Node.FindBelow<TournamentPassInfo>()?.season_level = OwnTournament.Summary.season_level;
}
