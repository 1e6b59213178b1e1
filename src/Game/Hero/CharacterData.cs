using Game.Core;
using Game.Progression;
using Game.Shop;
using Game.Social;

namespace Game.Hero;

/// <summary>A hero with all it owns, the player's own or another's.</summary>
public class CharacterData
{
    public List<CharacterItemData>? items;
    public List<RuneItemData> runes = [];
    public List<CharacterItemData> skins = [];
    public List<PetItemData> pets = [];
    public List<GemItemData>? gems;
    public CharacterParamsData? player_params;
    public ProfileData? profile;
    public int invent_limit;
    public int invent_buy_cnt;
    public int tal_used_pts;
    public int tal_left_pts;
    public int tal_pcs;
    public int crystals;

    /// <summary>Talent levels, "id:level" joined by commas.</summary>
    public string tal_data = "";

    public bool isMy = true;
    public ForeverBuffs? forever_buffs;

    /// <summary>Amplification levels, "id:level" joined by commas.</summary>
    public string amp_data = "";

    public string[]? amp_data_arr;
    public ClanProfileData? clan;

    /// <summary>The sorted collection over <see cref="gems"/>, made when the answer arrives.</summary>
    public GemsHandlerData? gemsData;
}
