namespace Game.Social;

/// <summary>A friend, and a row of the season's leaderboard.</summary>
public class SocialPlayerItem
{
    public int idx;
    public int id;
    public string nick = "";
    public int level;
    public string country = "";
    public int league;
    public int rating;
    public int cln_id;
    public string cln_name = "";
    public string cln_icon = "";
}
