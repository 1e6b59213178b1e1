namespace Game.Modes;

/// <summary>"events_awards.json": the awards the fortune wheel can hold.</summary>
public class SettingsEventsAwards
{
    public List<SettingsEventsAwardsItem> items = [];
}

public class SettingsEventsAwardsItem
{
    public string keyword = "";
    public string type = "";
    public SettingsEventsAwardsConfig config = new();
}

/// <summary>The details of an award; an item is made at the player's level plus <c>level_shift</c>.</summary>
public class SettingsEventsAwardsConfig
{
    public string key = "";
    public string keyword = "";
    public string value = "";
    public string slottype = "";
    public string itemkey = "";
    public string skill = "";
    public string rarity = "";
    public string ext_vars = "";
    public int level_shift;
}
