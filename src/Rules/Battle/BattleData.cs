namespace Rules;

/// <summary>A fight as the server sends it: the fighters' looks, the steps of a fight it has computed, the awards.</summary>
public class BattleData
{
    public string? gameId;
    public int rivalId;
    public string? gameType;

    /// <summary>"normal" replays the <see cref="timeline"/>; "interactive" lets the client compute each step.</summary>
    public string battleType = "normal";

    public string? location;

    /// <summary>The flying bonuses: kinds, each with an optional ":value", joined by commas.</summary>
    public string bonus = "";

    public bool rage_at_start;
    public List<BattleStep>? timeline;

    /// <summary>The player's hero, then the opponent.</summary>
    public List<PlayerParams>? players;

    public BattleRewards? rewards;

    /// <summary>What the flying bonuses brought; the client's own.</summary>
    public BattleRewards collectedBonuses = new();

    /// <summary>The player has paid for the hero's second life already, before this fight was interrupted.</summary>
    public bool revived;

    public bool isIntro;

    /// <summary>A knock-out may end the fight.</summary>
    public bool allowDie = true;

    public bool win;
    public int premium;
    public int tokens_add;
    public bool finished;
}

/// <summary>One step of a fight. The stage that plays it keeps its state here too.</summary>
public class BattleStep
{
    /// <summary>Who acts: 1 the player's hero, 2 the opponent.</summary>
    public int id;

    /// <summary>The action, then the flags of the hit joined by commas.</summary>
    public List<string>? type;

    /// <summary>The defender's change of health, then the acting fighter's own.</summary>
    public List<int>? hp;

    /// <summary>"name,element" of the attack, then "element:turns" of the debuff it lays.</summary>
    public List<string>? skill;

    public int skill_prcnt;

    /// <summary>What burns the acting fighter in this step: "element:change" joined by commas.</summary>
    public string debuff = "";

    public string rune = "";
    public int auto_health;
    public int debuff_hp;

    // The stage's state.
    public int moveDirection;
    public bool animationFinished;
    public bool finalHit;
    public int readyToAttack;
    public int hitsCount;
    public int hitIdx;
    public int[]? damage;
    public int[]? damageReflect;
    public int[]? damageVampire;
    public float hintTime;

    /// <summary>0 not started, 1 moving into place, 2 acting.</summary>
    public int state;

    /// <summary>Spreads the changes of health over the hits of the attack.</summary>
    public void splitHits(int hits)
    {
        hitsCount = hits;
        (damage, damageReflect, damageVampire) = (Split(hp![0]), new int[hits], new int[hits]);
        foreach (var own in hp.Skip(1))
            if (own < 0)
                damageReflect = Split(own);
            else
                damageVampire = Split(own);

        int[] Split(int change) => [.. Enumerable.Range(0, hits).Select(hit => shareOfHit(change, hits, hit))];
    }

    /// <summary>What one of several hits does: all the same, and the last one the rest.</summary>
    public static int shareOfHit(int change, int hits, int hit) =>
        hit < hits - 1 ? change / hits : change - change / hits * (hits - 1);
}

/// <summary>How a fighter looks.</summary>
public class PlayerParams
{
    public string? name;

    /// <summary>The text key of a computer opponent's name; players have none.</summary>
    public string? bot_name;

    public int hp;
    public string? skin;
    public string country = "";
    public SlotsData? slots;
}

public class BattleRewards
{
    public int coins;
    public int ruby;
    public int energy;
    public int expa;
    public int stars;
    public int cups;
    public int crystals;
    public int bonus_coins;
    public int tokens_add;

    /// <summary>The level was cleared for the first time.</summary>
    public bool first_round = true;
}
