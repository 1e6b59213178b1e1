namespace Rules;

/// <summary>The best clans, or else the best players.</summary>
public class ClanTopData
{
    public List<ClanData> list_clans = [];
    public List<ClanUserTopData> list_players = [];
}

public class ClanUserTopData
{
    public int idx;
    public int id;
    public string nick = "";
    public int level;
    public string country = "";
    public int power;

    /// <summary>The first is 1 while the player is online.</summary>
    public int[] online = [0, 0];

    public string clan_name = "";
    public int clan_level;
    public string clan_icon = "1,1,1,#ffffff,#ffffff";
}

/// <summary>Who has done most for the clan chest: clans, or else the members of the player's own.</summary>
public class ClanChestTopData
{
    public List<ClanData> list_clans = [];
    public List<ClanUserData> list_users = [];
}
