namespace Rules;

/// <summary>Answer of "tops" and of "tops/get_top": a leaderboard, and which others there are.</summary>
public class TopsData
{
    public List<TopItemData> tops = [];

    /// <summary>The best first.</summary>
    public List<TopPlayerItem> list = [];

    /// <summary>The key of the one that is shown.</summary>
    public string current_top = "";

    /// <summary>The player's own score if he isn't on the list; below 0 without one.</summary>
    public int my_value = -1;
}

public class TopItemData
{
    public string key = "";

    /// <summary>The player's own.</summary>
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

    /// <summary>The score.</summary>
    public int value;
}
