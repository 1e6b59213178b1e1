namespace Game.Modes;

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
