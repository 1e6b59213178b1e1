namespace Rules;

/// <summary>The daily leaderboard in the profile: today's prize and those not yet collected.</summary>
public class TopDailyData
{
    public int exp_time;
    public string win_item = "";

    /// <summary>How often each set item was won: "key:count" joined by ";".</summary>
    public string history = "";

    public TopDailyPrizeData prize = new();
    public TopDailyPrizeData evt_prize = new();
}

public class TopDailyPlayerData
{
    public int id;
    public string nick = "";
    public string country = "";
    public string skin = "gorvin";
    public List<CharacterItemData>? items;
    public SlotsData? slots;
}

/// <summary>A prize with the winners, first place first; no winners, no prize.</summary>
public class TopDailyPrizeData
{
    public string win_top = "";
    public List<TopDailyPlayerData> win_ids = [];
    public List<CharacterItemData>? win_item;
    public string chest = "";
    public List<CharacterItemData>? chest_items;
    public bool pet_ready;
    public string pet_created = "";
}

public class TopDailyUpdateData
{
    public TopDailyData? top_daily;
}

/// <summary>The best players of all time, and how the first of them is dressed.</summary>
public class TopsGloryData
{
    public string winner_skin = "gorvin";
    public SlotsData? winner_slots;
    public List<UserListData>? list;

    /// <summary>The player's own score, below 0 for none.</summary>
    public int my_value = -1;
}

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
