using Game.Hero;
using Game.Progression;

namespace Game.Shop;

/// <summary>What an offer was made for: the player's items, gems and level.</summary>
public class Offer2BufferData
{
    public int level;
    public int amp_id;
    public List<CharacterItemData> items = [];
    public List<GemItemData> gems = [];
    public List<string> skills_rnd = [];
    public string rune_key = "";
    public string pet_key = "";
}
