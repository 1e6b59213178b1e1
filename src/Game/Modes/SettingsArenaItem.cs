namespace Game.Modes;

/// <summary>A row of a step table, by rising <c>lvl</c>.</summary>
public class SettingsArenaItem
{
    public int lvl;
    public int val;
}
