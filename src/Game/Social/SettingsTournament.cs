namespace Game.Social;

/// <summary>"tournament.json": the leagues of the older tournament screens.</summary>
public class SettingsTournament
{
    public bool last_league_ahead;
    public List<SettingsTournamentItem> items = [];
}

public class SettingsTournamentItem
{
    public int league;
    public string name = "";
    public int exp_time;
    public int jump_place;
    public int middle_place;
    public int level_from;
    public int level_to;
    public int jump_coins;
    public int grp2_coins;
    public int grp3_coins;
    public string jump_chest = "";
    public string grp2_chest = "";
    public string grp3_chest = "";
    public int jump_gorvinium;
}
