namespace Rules;

/// <summary>"event_fortune_wheel.json": what a spin costs.</summary>
public class SettingsEventWheel
{
    public int evt_spin_price;
    public int evt_ads_tokens;
    public SettingsEventWheelPrice evt_spin_types_price = new();
}

public class SettingsEventWheelPrice
{
    public int ruby;
    public int tokens;
}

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
