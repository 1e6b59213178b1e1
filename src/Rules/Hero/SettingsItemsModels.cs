namespace Rules;

/// <summary>"items_models.json": the items there are, and the level from which each is found.</summary>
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

/// <summary>"top_sets.json": the set of items that the daily leaderboard brings.</summary>
public class SettingsTopSets
{
    public int set_id;
    public string rarity = "";
    public int level_shift;
    /// <summary>Levels added for each time the same item was won before.</summary>
    public int repeat_shift_koef;
    public List<SettingsTopSetsSlots> set_items = [];

    /// <summary>What the days are about, one after the other, and the event's own leaderboard.</summary>
    public List<SettingsDayTop> day_tops = [];

    public SettingsDayTop event_top = new();

    /// <summary>For the second and the third place.</summary>
    public string[] chests = [];
}

/// <summary>A leaderboard of one day.</summary>
public class SettingsDayTop
{
    public string keyword = "";

    /// <summary>What counts for it: keywords of quests and others that the server counts, joined by ",".</summary>
    public string deeds = "";

    /// <summary>What players of the computer gather while they win a fight.</summary>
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
