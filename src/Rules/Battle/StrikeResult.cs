namespace Rules;

/// <summary>Result of one strike. <see cref="ToStep"/> converts it to the format of the client.</summary>
public struct StrikeResult
{
    /// <summary>Index of the attacker: 0 the player's hero, 1 the opponent.</summary>
    public int Fighter;

    public FighterSkill Skill;
    public bool Crit;
    public bool Dodge;
    public bool Block;
    public bool Reflect;
    public bool Vampire;

    /// <summary>Health that the defender loses, 0 or more.</summary>
    public int Damage;

    /// <summary>Part of the damage that the attacker takes himself, 0 or more.</summary>
    public int ReflectedDamage;

    /// <summary>Health that the attacker drains from the defender, 0 or more.</summary>
    public int DrainedHealth;

    /// <summary>Turns that the debuff of this strike lasts; null without a debuff.</summary>
    public int? DebuffTurns;

    /// <summary>Change of the attacker's health by fire; null if he isn't burning.</summary>
    public int? FireChange;

    /// <summary>Change of the attacker's health by poison; null if he isn't poisoned.</summary>
    public int? PoisonChange;

    /// <summary>Health that the attacker regenerates.</summary>
    public int AutoHealth;

    /// <summary>Change of the attacker's health by the opponent's buff "debuff_hp"; below 0.</summary>
    public int DebuffHp;

    /// <summary>Rune triggered by this strike.</summary>
    public FighterRune? Rune;

    public readonly BattleStep ToStep()
    {
        var step = new BattleStep
        {
            id = Fighter + 1,
            type = ["attack"],
            hp = [-Damage],
            skill = [Skill.Text],
            skill_prcnt = Skill.Percent,
            auto_health = AutoHealth,
            debuff_hp = DebuffHp,
            rune = Rune?.Name ?? "",
            debuff = Join((FireChange != null, $"fire:{FireChange}"), (PoisonChange != null, $"poison:{PoisonChange}")),
        };
        var flags = Join((Crit, "crit"), (Dodge, "dodge"), (Block, "block"), (Reflect, "reflect"), (Vampire, "vampire"));
        if (flags != "")
            step.type.Add(flags);
        if (Reflect)
            step.hp.Add(-ReflectedDamage);
        if (Vampire || DrainedHealth > 0)
            step.hp.Add(DrainedHealth);
        if (DebuffTurns != null)
            step.skill.Add($"{Skill.Effect}:{DebuffTurns}");
        return step;
    }

    private static string Join(params ReadOnlySpan<(bool Holds, string Text)> words)
    {
        var text = "";
        foreach (var (holds, word) in words)
            if (holds)
                text = text == "" ? word : $"{text},{word}";
        return text;
    }
}
