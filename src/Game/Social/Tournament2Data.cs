namespace Game.Social;

/// <summary>
/// The tournament season: its track of levels, the league, the tour that runs, and the season before
/// until its awards are taken. The texts of rewards list the levels collected, joined by commas.
/// </summary>
public class Tournament2Data
{
    public int season;
    public int exp_time;
    public int season_exp;
    public int league;
    public int rating;
    public int season_pass;
    public int season_level;
    public int season_medals;
    public string rewards_common = "";
    public string rewards_pass = "";
    public int prev_finished;
    public int prev_league;
    public int prev_rating;
    public int prev_season_pass;
    public int prev_season_level;
    public int prev_season_medals;
    public string prev_rewards_common = "";
    public string prev_rewards_pass = "";
    public int prev_coins_bank;

    /// <summary>The group of the tour, best first.</summary>
    public List<TournamentDataItem> ulist = [];

    public int place;
    public int wins;

    // When the two countdowns arrived, in seconds since start-up, and who asked; the client's own.
    public float season_exp_start;
    public float exp_start;
    public bool isPopup;
}
