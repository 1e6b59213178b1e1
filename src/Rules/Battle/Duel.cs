namespace Rules;

/// <summary>The screen before a fight: both fighters, rewards and the price in energy.</summary>
public class ArenaDuelData
{
    public int league;
    public int win_coins;
    public int win_crystals;
    public int win_expa;
    public int energy;

    /// <summary>The player and the opponent.</summary>
    public List<ArenaDuelPlayer>? players;

    public string location = "";

    public bool no_attempt;

    /// <summary>Sent to the server when the fight starts.</summary>
    public string levelId = "";

    /// <summary>
    /// State of the opponent's weakening: -1 not available, 0 can be bought, 1 bought. The opponent's stats don't include it.
    /// </summary>
    public int batt_wopp_base = -1;
}

public class ArenaDuelPlayer
{
    public int id;

    /// <summary>A player's name, or the text key of a campaign opponent's or boss's name.</summary>
    public string name = "";

    public string skin = "";
    public string country = "";
    public int level;
    public CharacterParamsData? player_params;
    public CharacterParamsData? opponent_params;
    public ForeverBuffs? forever_buffs;

    /// <summary>Powers, as "id:level" joined by commas.</summary>
    public string amp_data = "";

    public ClanData clan = new();
}

/// <summary>Answer to weakening the next opponent.</summary>
public class WeakingBuyData
{
    public int coins = -1;
    public int tokens_add;

    /// <summary>In boss battles, the boss's buff that was cancelled.</summary>
    public string null_buff_old = "";

    public bool done;

    /// <summary>In boss battles, the weakenings available for a video, joined by ","; "none" if unchanged.</summary>
    public string wbtn_ads = "none";
}
