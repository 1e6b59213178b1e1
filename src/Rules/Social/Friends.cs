namespace Rules;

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

/// <summary>A row of any leaderboard of players.</summary>
public class UserListData
{
    public int idx;
    public int id;
    public string nick = "";
    public int level;
    public string country = "";

    /// <summary>The first is 1 while the player is online.</summary>
    public int[] online = [0, 0];

    /// <summary>The clan's name where <see cref="clan_name"/> does not carry it.</summary>
    public string clan = "";

    public string clan_name = "";
    public int clan_level;
    public string clan_icon = "1,1,1,#ffffff,#ffffff";
    public int power = -1;
    public int value = -1;
}

/// <summary>"social2.json": friends, their invitations and energy gifts.</summary>
public class SettingsSocial2
{
    public List<SettingsSocial2AwardItem> social2_invitations_awards = [];
    public int social2_energy_slots;
    public int social2_energy_sent_limit;
    public int social2_energy_collect_cnt;
    public int social2_chest_count;
}

public class SettingsSocial2AwardItem
{
    public string key = "";
    public string type = "";
    public string value = "";
}
