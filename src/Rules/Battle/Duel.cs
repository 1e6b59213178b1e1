namespace Rules;

/// <summary>Who is going to fight, for what, and at which price.</summary>
public class ArenaDuelData
{
    public int league;
    public int win_coins;
    public int win_crystals;
    public int win_expa;
    public int energy;

    /// <summary>The player, then the opponent.</summary>
    public List<ArenaDuelPlayer>? players;

    public string location = "";

    public bool no_attempt;

    /// <summary>What names the fight when it begins.</summary>
    public string levelId = "";

    /// <summary>Whether the opponent can be weakened: -1 no, 0 yes, 1 he is. His figures are still the full ones.</summary>
    public int batt_wopp_base = -1;
}

public class ArenaDuelPlayer
{
    public int id;

    /// <summary>A nick, or the text key of an animal's name.</summary>
    public string name = "";

    public string skin = "";
    public string country = "";
    public int level;
    public CharacterParamsData? player_params;
    public CharacterParamsData? opponent_params;
    public ForeverBuffs? forever_buffs;

    /// <summary>Amplification levels, "id:level" joined by commas.</summary>
    public string amp_data = "";

    public ClanData clan = new();
}

/// <summary>Answer of weakening the opponent of the next fight.</summary>
public class WeakingBuyData
{
    public int coins = -1;
    public int tokens_add;

    /// <summary>In boss battles: the boss's buff that is gone.</summary>
    public string null_buff_old = "";

    public bool done;

    /// <summary>In boss battles: what a video still brings; "none" when that hasn't changed.</summary>
    public string wbtn_ads = "none";
}
