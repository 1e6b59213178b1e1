namespace Rules;

/// <summary>"quests.json": the daily quests.</summary>
public class QuestsList
{
    public List<QuestItem> items = [];
}

/// <summary>A daily quest: its target and what it brings.</summary>
public class QuestItem
{
    public int id;
    public string keyword = "";
    public int level;
    public int limit;
    public int coins;
    public int ruby;
    public int energy;
    public int scrolls;
}

/// <summary>"quests_cfg.json": quests a day by player level, and scrolls that fill each kind of chest.</summary>
public class SettingsQuests
{
    public SettingsQuestsMetaLimits[] meta_limits = [];
    public SettingsQuestsChestsLimits[] chests_limits = [];
}

public class SettingsQuestsMetaLimits
{
    public int level;
    public int limit;
}

public class SettingsQuestsChestsLimits
{
    public string chest = "";
    public int limit;
}
