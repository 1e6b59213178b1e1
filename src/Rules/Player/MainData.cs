namespace Rules;

/// <summary>The player's state, as the server sends it at every profile load.</summary>
public class MainData
{
    public ProfileData profile = new();
    public List<CharacterItemData> skins = [];
    public List<RuneItemData> runes = [];
    public List<PetItemData> pets = [];
    public IndicatorsNewData? indicators;

    /// <summary>The worn items only, one per slot.</summary>
    public List<CharacterItemData>? items;

    public List<OfferData>? offers;
    public List<Offer2Data> offers2 = [];
    public List<Store2Data> o2store = [];
    public CharacterParamsData player_params = new();
    public float talent_attack;
    public float talent_health;
    public float talent_attack_reduction;
    public float talent_health_reduction;
    public ForeverBuffs? forever_buffs;
    public TopDailyData? top_daily;

    /// <summary>Amplification levels, "id:level" joined by commas.</summary>
    public string amp_data = "";

    public string[]? amp_data_arr;
    public ClanProfileData clan = new();

    /// <summary>Premium seconds left when the answer was made; 0 or less without premium.</summary>
    public int premium;

    /// <summary>Seconds since start-up at which <see cref="premium"/> arrived.</summary>
    public float premium_exp_start;

    /// <summary>Seconds until the packs of ruby can be had again, by their keys. What isn't here can be had now.</summary>
    public Dictionary<string, int> ruby_exp = [];

    /// <summary>Seconds since start-up at which <see cref="ruby_exp"/> arrived.</summary>
    public float ruby_exp_start;

    /// <summary>The saved game was damaged or missing, and something else has taken its place since the server's start.</summary>
    public SavedGameLoss? loss;

    public DailyBonus2Data daily_bonus = new();
    public int season_prev_finished;
    public TournamentData tournament = new();
    public EventData current_event = new();
    public MineData mine = new();

    /// <summary>Won, and not opened yet.</summary>
    public List<WonChest> chests = [];

    /// <summary>Something in the bag would do the hero good, as far as the server says.</summary>
    public bool has_better_item = true;

    /// <summary>Talent points to spend; below 0 the server doesn't say.</summary>
    public int tal_left_pts = -1;

    /// <summary>The hero's talents, see <see cref="Misc.talentLevels"/>.</summary>
    public string tal_data = "";

    /// <summary>The player's guide scenario; below 0 the general one holds.</summary>
    public int idt_scenario = -1;

    public int exp_start;
}

public class SavedGameLoss
{
    /// <summary>When it was found, in Unix seconds.</summary>
    public int time;

    /// <summary>Where the damaged file is kept; "" if it was missing.</summary>
    public string file = "";

    /// <summary>An older copy has taken its place; without one the game has begun anew.</summary>
    public bool has_copy;
}
