namespace Rules;

/// <summary>
/// A battle of the mine: all who come, in their order. A hit point is a second, so what is left of them all is the time that
/// is left. It is kept as it stands when the player leaves.
/// </summary>
public class MineBattleData
{
    /// <summary>Seconds of the whole battle.</summary>
    public int battleTime;

    public int timeLeft;

    /// <summary>How many bosses were dead when the battle was last cut.</summary>
    public int bossesKilled;

    public int botsCount;

    /// <summary>What each of the hero's hits takes.</summary>
    public int gorvinDamage;

    public int gorvinRageDamage;

    /// <summary>The level whose place is seen, from 1 on.</summary>
    public int currentLevel = 1;

    /// <summary>When it was kept, in seconds since the year 1.</summary>
    public long exitTime;

    /// <summary>The hit points of all who are no bosses.</summary>
    public int simpleBotsTotalHP;

    public List<BattleInteractiveBonusData> bonuses = [];
    public List<MineBattleStepData> timeline = [];
    public List<float> levelPoints = [];

    /// <summary>Where each boss stands on the way, from 0 to 1.</summary>
    public List<float> bossPoints = [];

    /// <summary>The hit points on the way to each boss, without his own.</summary>
    public List<int> bossHpPoints = [];

    public List<int> bossesHp = [];
}

/// <summary>One who comes in a battle of the mine.</summary>
public class MineBattleStepData
{
    /// <summary>Its place in the order, from 0 on.</summary>
    public int id;

    public string skin = "";

    /// <summary>0 for a bot, 1 for a boss, 2 for the last one.</summary>
    public int level;

    public int hp;
    public int hpMax;

    /// <summary>What it drops.</summary>
    public string bonus = "";

    public int bonusValue;
    public bool dead;
}

/// <summary>A bonus of a battle: its kind, and how much of it.</summary>
public class BattleInteractiveBonusData
{
    public string type = "";
    public int value;
}
