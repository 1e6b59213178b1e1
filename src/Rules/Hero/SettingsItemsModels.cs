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
}

public class SettingsTopSetsSlots
{
    public int set_id;
    public string keyword = "";
    public string slottype = "";
    public string skill = "";
    public string ext_vars = "";
}
