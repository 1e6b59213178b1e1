using Game.Hero;

namespace Game.Social;

/// <summary>A prize with the winners, first place first; no winners, no prize.</summary>
public class TopDailyPrizeData
{
    public string win_top = "";
    public List<TopDailyPlayerData> win_ids = [];
    public List<CharacterItemData>? win_item;
    public string chest = "";
    public List<CharacterItemData>? chest_items;
    public bool pet_ready;
    public string pet_created = "";
}
