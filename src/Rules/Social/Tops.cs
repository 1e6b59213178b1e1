namespace Rules;

/// <summary>Answer to "tops" and "tops/get_top": a leaderboard, and the list of all leaderboards.</summary>
public class TopsData
{
    public List<TopItemData> tops = [];

    /// <summary>Best first.</summary>
    public List<TopPlayerItem> list = [];

    /// <summary>Key of the leaderboard in <see cref="list"/>.</summary>
    public string current_top = "";

    /// <summary>The player's score if he isn't in <see cref="list"/>; otherwise -1.</summary>
    public int my_value = -1;
}

public class TopItemData
{
    public string key = "";

    /// <summary>The player's rank.</summary>
    public int place;
}

public class TopPlayerItem
{
    public int id;
    public string fb_id = "";
    public string nick = "";
    public string country = "";
    public string clan = "";
    public int cups;
    public int league = 1;
    public int level = 1;

    /// <summary>Score.</summary>
    public int value;
}
