using Game.Modes;
using Game.Shop;

namespace Game.Core;

public class ProfileData
{
    public int id;
    public string nick = "";

    /// <summary>The hero's model; empty until the player has chosen one.</summary>
    public string skin = "";

    public int level;
    public int league;
    public int rating;
    public string country = "";
    public int expa;
    public int coins;
    public int ruby;
    public int dust;
    public int timemachine;
    public int cam_id;
    public int bbt_id;

    /// <summary>The id shown to players.</summary>
    public string id_enc = "";

    public int eday_coins;
    public int eday_ruby;
    public int eday_gorvinium;
    public int eday_crystals;
    public int is_offerwall_coins;
    public EnergyData? energy;
    public LevelupData? levelup;
    public bool music = true;
    public bool sfx = true;
    public ReturnBonusData? return_bonus;

    /// <summary>The lowest client the server accepts; single precision as all versions, or equal ones differ.</summary>
    public float version;

    public int bt_inter_cnt;

    /// <summary>Seconds left of the current boss battle, counted from <see cref="exp_start"/>.</summary>
    public int bbt_exp = -1;

    public int exp_start;
}
