namespace Game.Social;

/// <summary>A daily leaderboard.</summary>
public class TopsDailyData
{
    public int exp_time;
    public string keyword = "";
    public string type = "";

    /// <summary>The set item for the first place, then the chests for the next two.</summary>
    public string[]? win_items;

    public List<UserListData>? list;

    /// <summary>The player's own score, below 0 for none.</summary>
    public int my_value = -1;
}
