namespace Rules;

/// <summary>"items_models.json": all items, and the hero level from which each is found.</summary>
public class SettingsItemsModels
{
    public List<SettingsItemsModelsItem> items = [];
}

public class SettingsItemsModelsItem
{
    public string slottype = "";
    public string keyword = "";
    public int level_min;
}

/// <summary>"top_sets.json": the daily leaderboards and their prizes: items of a set, and chests.</summary>
public class SettingsTopSets
{
    public int set_id;
    public string rarity = "";
    public int level_shift;

    /// <summary>Levels added to an item for each time that the player won it before.</summary>
    public int repeat_shift_koef;
    public List<SettingsTopSetsSlots> set_items = [];

    /// <summary>Subjects of the daily leaderboards, one day after the other.</summary>
    public List<SettingsDayTop> day_tops = [];

    /// <summary>Leaderboard of the game event.</summary>
    public SettingsDayTop event_top = new();

    /// <summary>Chests for ranks 2 and 3.</summary>
    public string[] chests = [];
}

/// <summary>Subject of a leaderboard.</summary>
public class SettingsDayTop
{
    public string keyword = "";

    /// <summary>Actions that score, joined by ",": keywords of quests, and others that the server counts.</summary>
    public string deeds = "";

    /// <summary>Average score of a computer player for each fight that he wins.</summary>
    public float pace;
}

public class SettingsTopSetsSlots
{
    public int set_id;
    public string keyword = "";
    public string slottype = "";
    public string skill = "";
    public string ext_vars = "";
}
