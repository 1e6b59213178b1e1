namespace Rules;

/// <summary>Leaderboard of clans or of players; the other list is empty.</summary>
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

    /// <summary>[0] is 1 if the player is online.</summary>
    public int[] online = [0, 0];

    public string clan_name = "";
    public int clan_level;
    public string clan_icon = "1,1,1,#ffffff,#ffffff";
}

/// <summary>Leaderboard of the clan chest: clans, or members of the player's clan.</summary>
public class ClanChestTopData
{
    public List<ClanData> list_clans = [];
    public List<ClanUserData> list_users = [];
}
