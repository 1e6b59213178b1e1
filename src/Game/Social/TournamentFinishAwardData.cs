using Game.Hero;
using Game.Shop;

namespace Game.Social;

/// <summary>Answer of taking the award of a finished tour.</summary>
public class TournamentFinishAwardData
{
    public int place;
    public int rating;
    public int new_rating;
    public int medals;
    public int new_medals;
    public int new_level;
    public int new_league;
    public int coins_add;
    public int ruby_add;
    public int energy_add;
    public EnergyData? energy;
    public string chest = "";
    public List<CharacterItemData>? chest_items;
    public List<TournamentDataItem>? ulist;
}
