namespace Game.Hero;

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
