namespace Rules;

/// <summary>"arena.json": rewards and levels of the leagues.</summary>
public class SettingsArena
{
    public int min_league;
    public int max_league;
    public int min_level;
    public int max_level;
    public int min_coins;
    public int max_coins;

    /// <summary>Victories for a chest.</summary>
    public int chest_limit;

    public int win_cups;
    public int lose_cups;
    public int titan_cups;
    public SettingsArenaLeagues leagues = new();
    public List<SettingsArenaItem> coins_jump = [];
    public List<SettingsArenaItem> cups_jump = [];
    public List<SettingsArenaItem> tal_pts_jump = [];
    public List<SettingsArenaItem> gorvinium_jump = [];
}

/// <summary>The first league of each metal.</summary>
public class SettingsArenaLeagues
{
    public int bronze;
    public int silver;
    public int gold;
    public int platinum;
    public int diamond;
    public int master;
    public int grandmaster;
    public int titan;
}

/// <summary>A value that holds from a level or league on. Lists are sorted by <c>lvl</c>.</summary>
public class SettingsArenaItem
{
    public int lvl;
    public int val;
}

/// <summary>Rewards and level of one arena league.</summary>
public class ArenaCfgData
{
    public string name = "";
    public int division;
    public int level;
    public int win_coins;
    public int jump_coins;
    public int jump_cups;
    public int jump_tal_pts;
    public int jump_gorvinium;
}

/// <summary>The player's state in the arena.</summary>
public class ArenaData
{
    public int league;
    public int cups;
    public int cups_limit;
    public int wins;
    public int wins_limit;
    public int leagueup;
    public string chest = "";
    public List<CharacterItemData> chest_items = [];
}
