namespace Game.Progression;

/// <summary>The costs of each star; of the rerolls, [0] is for the level and [2] for the skill.</summary>
public class SettingsItemsUpgradeItem
{
    public int[] lvl_1 = [];
    public int[] lvl_2 = [];
    public int[] lvl_3 = [];
    public int[] lvl_4 = [];
    public int[] lvl_5 = [];
    public int[] reroll = [];
}
