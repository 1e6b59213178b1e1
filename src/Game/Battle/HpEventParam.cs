using Engine.Art;

namespace Game;

/// <summary>"hpChange": a fighter's health has changed.</summary>
public class HpEventParam : ISimpleEventParam
{
    /// <summary>Name of the fighter's node, by which its health bar recognises the event.</summary>
    public string name = "";

    /// <summary>Health after the change.</summary>
    public int hp;

    /// <summary>Change of health, without <see cref="vampire"/>; below 0 for a loss.</summary>
    public int damage;

    /// <summary>Factor for the number shown.</summary>
    public int damageScaleKoef = 1;

    /// <summary>Health that the fighter has drained from its opponent.</summary>
    public int vampire;

    /// <summary>The attack or rune, such as "kick"; "" if the change doesn't come from a strike.</summary>
    public string skill = "";

    /// <summary>The strike's damage, in percent of the attacker's attack.</summary>
    public int skill_prcnt;

    /// <summary>The element of the damage, such as "fire"; "" for none, which shows no icon.</summary>
    public string effect = "";

    public bool isRune;

    /// <summary>Any of "dodge", "block", "crit", "reflect" and "vampire".</summary>
    public List<string>? actions;

    public Node? target;

    /// <summary>True to show the strike's name.</summary>
    public bool show_hit;
}

/// <summary>"debuffsChange": the number of strikes that a debuff still lasts, 0 when it ends.</summary>
public class DebuffEventParam : ISimpleEventParam
{
    public string name = "";
    public string debuffName = "";
    public int count;
    public Node? target;
}

/// <summary>"playerBarInit": a fighter enters the fight.</summary>
public class HpInitEventParam : ISimpleEventParam
{
    public string name = "";
    public string nick = "";
    public int hp;
    public string gameType = "";

    /// <summary>Campaign only: the health, in percent, needed for three stars, two stars and one star.</summary>
    public int[]? stars_ranges;

    public Sprite? img;
    public bool isBot;
    public string country = "";
}
