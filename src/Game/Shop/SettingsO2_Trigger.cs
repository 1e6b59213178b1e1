namespace Game.Shop;

/// <summary>"o2_trigger.json": offers that an event grants.</summary>
public class SettingsO2_Trigger
{
    public List<SettingsO2_TriggerItem> items = [];
}

public class SettingsO2_TriggerItem
{
    public int id;
    public string keyword = "";
    public int sequence;
    public string goods = "";
    public string triggers = "";
    public string price = "";
    public string skin = "";
    public string icon = "";
    public string bestval_key = "";
    public string bestval_val = "";
    public string expire = "";
    public string cooldown = "";
}
