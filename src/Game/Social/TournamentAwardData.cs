using Game.Hero;
using Game.Shop;

namespace Game.Social;

/// <summary>Answer of collecting a season award or the coins bank.</summary>
public class TournamentAwardData
{
    public string rewards_common = "";
    public string rewards_pass = "";
    public string prev_rewards_common = "";
    public string prev_rewards_pass = "";
    public int new_league;
    public int coins_add;
    public int ruby_add;
    public int crystals_add;
    public int tal_pcs_add;
    public int tal_pts_add;
    public int gorvinium_add;
    public int premium_exp;
    public int premium_days;
    public ShopPartItem? part;
    public string chest = "";
    public List<CharacterItemData>? chest_items;
    public int prev_coins_bank = -1;
}
