namespace Game.Social;

public class TournamentSeasonPassData
{
    public int season_pass;
    public int season_level;
    public int prev_season_pass;
    public int prev_season_level;

    /// <summary>The pass came with an offer.</summary>
    public bool isOffer;
}
