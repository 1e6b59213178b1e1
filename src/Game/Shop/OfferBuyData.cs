using Game.Hero;

namespace Game.Shop;

/// <summary>Answer of buying an offer of the first generation.</summary>
public class OfferBuyData
{
    public int oda_id;
    public string chest = "";
    public int premium_exp;
    public int coins_add;
    public int ruby_add;
    public int crystals_add;
    public int gorvinium_add;
    public List<CharacterItemData>? chest_items;
    public int[] ids = [];
    public List<CollectedAwardsItem> rewards = [];
}
