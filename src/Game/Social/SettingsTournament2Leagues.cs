namespace Game.Social;

/// <summary>"tournament2_leagues.json": the leagues from the lowest to the highest.</summary>
public class SettingsTournament2Leagues
{
    public List<SettingsTournament2LeagueItem> items = [];
}

public class SettingsTournament2LeagueItem
{
    public int league;
    public string name = "";
    public string division = "";
    public int exp_time;
    public int level_from;
    public int level_to;
    public int jump_rating;
    public string jump_award = "";
}
