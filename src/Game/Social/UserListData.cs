namespace Game.Social;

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
