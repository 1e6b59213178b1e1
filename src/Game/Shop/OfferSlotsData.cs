using Game.Hero;

namespace Game.Shop;

public class OfferSlotsData
{
    public List<CharacterItemData>? items;
}
