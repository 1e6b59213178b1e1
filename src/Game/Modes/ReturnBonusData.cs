using Game.Hero;

namespace Game.Modes;

/// <summary>The welcome of a player who was away.</summary>
public class ReturnBonusData
{
    public int coins;
    public int gorvinium;
    public int energy;
    public string chest = "campaign_common";
    public List<CharacterItemData> chest_items = [];
}
