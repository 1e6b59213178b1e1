using Engine.Art;

namespace Game;

/// <summary>"hpChange": a fighter's health has changed.</summary>
public class HpEventParam : ISimpleEventParam
{
    /// <summary>The fighter's object, which selects the bar.</summary>
    public string name = "";

    /// <summary>Health after the change.</summary>
    public int hp;

    public int damage;
    public int damageScaleKoef = 1;
    public int vampire;
    public string skill = "";
    public int skill_prcnt;
    public string effect = "";
    public bool isRune;

    /// <summary>What happened: "dodge", "block", "crit", "reflect", "vampire".</summary>
    public List<string>? actions;

    public Node? target;
    public bool show_hit;
}

/// <summary>"debuffsChange": the turns left of a fighter's debuff, 0 when it ends.</summary>
public class DebuffEventParam : ISimpleEventParam
{
    public string name = "";
    public string debuffName = "";
    public int count;
    public Node? target;
}

/// <summary>"playerBarInit": who fights, and how much health he has.</summary>
public class HpInitEventParam : ISimpleEventParam
{
    public string name = "";
    public string nick = "";
    public int hp;
    public string gameType = "";

    /// <summary>In the campaign: the shares of health, in percent, down to which there are three, two stars and one.</summary>
    public int[]? stars_ranges;

    public Sprite? img;
    public bool isBot;
    public string country = "";
}
