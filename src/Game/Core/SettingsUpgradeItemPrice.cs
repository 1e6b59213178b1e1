namespace Game.Core;

/// <summary>What an upgrade costs, by the level it starts from; a short array costs nothing in that resource.</summary>
public class SettingsUpgradeItemPrice
{
    public int[] coins = [];
    public int[] gorvinium = [];
    public int[] ruby = [];
}
