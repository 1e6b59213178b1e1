namespace Rules;

/// <summary>"boss_battle.json": the ladder of bosses with its buffs and weakenings.</summary>
public class SettingsBossBattle
{
    public int reset_limit;
    public int buff_chg_limit;
    public int weakings_limit;
    public int attempt_price;
    public List<BossBattleLevel> levels = [];
    public CharacterExtVarsArr ext_vars = new();
    public BossBattlePlayerBuffs player_buffs = new();
    public BossBattleBossBuffs boss_buffs = new();
    public BossBattleWeakings weakings = new();
}

/// <summary>One boss of the ladder and what beating it brings.</summary>
public class BossBattleLevel
{
    public int id;

    /// <summary>By how many levels he is above the hero who begins the climb.</summary>
    public int level_offset;

    public int buffs_count;
    public string skin = "";
    public SlotsData? slots;
    public string chest = "";
    public int gorvinium;
    public int ruby;
}

/// <summary>The strength of each buff a boss can have.</summary>
public class BossBattleBossBuffs
{
    public int null_buff_boss;
    public int boss_attack_first;
    public int dodge_restrict;
    public int block_restrict;
    public int double_damage_physic;
    public int double_damage_fire;
    public int double_damage_ice;
    public int double_damage_electric;
    public int double_damage_poison;
    public int resist_fire;
    public int resist_poison;
    public int resist_ice;
    public int resist_electric;
    public int resist_physic;
    public int player_buffs_disabled;
    public int health_take_physic;
    public int health_take_fire;
    public int health_take_ice;
    public int health_take_electric;
    public int health_take_poison;
    public int health_reduction;
    public int crit_damage;
    public int attack;
    public int health;
    public int crit_restricted;
    public int attack_reduction;
    public int crit_even;
    public int immortality_in_rage;
    public int block_even;
    public int vampire_always;
    public int reflect_always;
    public int debuff_hp;
    public int rage_at_start;
}

/// <summary>The buffs a player can hold on the ladder; [1] is what one unit is worth.</summary>
public class BossBattlePlayerBuffs
{
    public int[] health = [];
    public int[] attack = [];
    public int[] resist_global = [];
    public int[] block = [];
    public int[] debuff = [];
    public int[] reflect = [];
    public int[] dodge = [];
    public int[] crit_chance = [];
    public int[] crit_damage = [];
    public int[] mage = [];
    public int[] vampire = [];
    public int[] rival_first_miss = [];
    public int[] crit_first_turn = [];
    public int[] double_damage_physic = [];
    public int[] double_damage_fire = [];
    public int[] double_damage_ice = [];
    public int[] double_damage_electric = [];
    public int[] double_damage_poison = [];
    public int[] debuff_double_time = [];
    public int[] vampire_double = [];
    public int[] auto_health = [];
    public int[] attack_from_health = [];
}

/// <summary>The strength of each weakening that can be bought against a boss.</summary>
public class BossBattleWeakings
{
    public int health_reduction;
    public int attack_reduction;
    public int null_buff;
}

/// <summary>The coin price of a weakening; the list of prices decides which ones are offered.</summary>
public class BossBattleWeakingPrice
{
    public string keyword = "";
    public int price;
}

/// <summary>The ladder as it stands. Lists are texts: buffs are joined by ";", a count stands behind a ":".</summary>
public class BossBattleData
{
    /// <summary>The boss who has to be beaten now; one more than there are when all are.</summary>
    public int id;

    /// <summary>Seconds until the period ends.</summary>
    public int exp_time;

    public int reset_cnt;

    /// <summary>Tickets for a free reset; -1 when that hasn't changed.</summary>
    public int bossbat_reset = -1;

    public int ruby_aw_day_cnt;
    public int rst_premium_cnt;

    /// <summary>Before the first reset these bosses give no ruby; joined by ",".</summary>
    public string ruby_aw_day_ids = "";

    /// <summary>After it only these do.</summary>
    public string ruby_aw_history = "";

    public int coins = -1;
    public string my_buffs = "";

    /// <summary>One for each of his places; "null_buff_boss" is a cancelled one.</summary>
    public string boss_buffs = "";

    public string weakings = "";

    /// <summary>Buffs to choose from.</summary>
    public string rnd_buffs = "";

    public string chest = "";
    public List<CharacterItemData>? chest_items;
    public int gorvinium;
    public int gorvinium_add;
    public int ruby = -1;
    public int ruby_add;
    public int ads_chgbuffs_cnt;

    /// <summary>Weakenings that a video brings, too; joined by ",".</summary>
    public string wbtn_ads = "";

    /// <summary>The boss has won.</summary>
    public bool no_attempt;

    public string pet_created = "";

    /// <summary>How many weakenings the player has in store; -1 when that hasn't changed.</summary>
    public int bossbat_weakings = -1;

    /// <summary>The entries of a list of buffs or weakenings; one without a count is there once.</summary>
    public static IEnumerable<(string Keyword, int Count)> Read(string list) =>
        from entry in list.Split(';', StringSplitOptions.RemoveEmptyEntries)
        let parts = entry.Split(':')
        select (parts[0], parts.Length > 1 && int.TryParse(parts[1], out var count) ? count : 1);
}

/// <summary>Answer of choosing a buff: how often the player has it now.</summary>
public class BuffSelectData
{
    public int buff_cnt;
}

/// <summary>Answer of asking for other buffs.</summary>
public class ChangeBuffsData
{
    public string rnd_buffs = "";
    public int tokens_add;
}

/// <summary>Answer of getting another attempt; a balance of -1 hasn't changed.</summary>
public class BossBattleAttemptBuyData
{
    public int coins = -1;
    public bool done;
    public int tokens_add;
}

/// <summary>Answer of "boss_battle/ads_attempt", which follows a video.</summary>
public class AdsAttemptData
{
    public bool done;
    public int tokens_add;
}
