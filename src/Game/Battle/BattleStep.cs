namespace Game.Battle;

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
}
