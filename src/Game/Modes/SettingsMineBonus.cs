namespace Game.Modes;

/// <summary>A bonus dropped in the mine: how long it lasts and how strong it is.</summary>
public class SettingsMineBonus
{
    public string key = "";
    public float time;
    public float value;
}

/// <summary>Where a bot of the mine stands beside its line.</summary>
public class SettingsOffsetData
{
    public float x;
    public float y;
}
