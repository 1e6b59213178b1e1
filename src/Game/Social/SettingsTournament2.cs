namespace Game.Social;

/// <summary>"tournament2.json": the season of the tournament.</summary>
public class SettingsTournament2
{
    public List<SettingsTournament2AwardItem> tour2_season_rewards_common = [];
    public List<SettingsTournament2AwardItem> tour2_season_rewards_pass = [];
    public List<SettingsTournament2AwardItem> tour2_prev_season_rewards_common = [];
    public List<SettingsTournament2AwardItem> tour2_prev_season_rewards_pass = [];
    public int tour2_sr_max_level;
    public int tour2_sr_coins_bank_max_lvl;
    public int tour2_sr_level_medals_limit;
    public int tour2_sr_pass_level_shift;
    public int tour2_sr_coins_bank_lvl_amount;
    public int tour2_sr_level_skip_ruby;
    public int tour2_max_players;
    public int tour2_agressive_league;
    public List<SettingsTournament2PlaceAwardItem> tour2_rating_by_place = [];
}

/// <summary>How a place of the final table changes the rating.</summary>
public class SettingsTournament2PlaceAwardItem
{
    public string place = "";
    public string rating = "";
    public string color = "#FFC000";
}
