namespace Game.Progression;

/// <summary>Parts and coins for each star; coins for a new value [0], bonus stat [1] and skill [2].</summary>
public class SettingsItemsUpgradeItem
{
    public int[] lvl_1 = [];
    public int[] lvl_2 = [];
    public int[] lvl_3 = [];
    public int[] lvl_4 = [];
    public int[] lvl_5 = [];
    public int[] reroll = [];
}
