namespace Rules;

/// <summary>What one strike does, in numbers alone; <see cref="ToStep"/> writes it as the stage reads it.</summary>
public struct Blow
{
    /// <summary>Who strikes: 0 the player's hero, 1 the opponent.</summary>
    public int Fighter;

    public FighterSkill Skill;
    public bool Crit;
    public bool Dodge;
    public bool Block;
    public bool Reflect;
    public bool Vampire;

    /// <summary>What the defender loses; 0 or more.</summary>
    public int Damage;

    /// <summary>What comes back to the striker of it.</summary>
    public int Reflected;

    /// <summary>What the striker draws of it.</summary>
    public int Drawn;

    /// <summary>How long the debuff lasts that it lays; none without a number.</summary>
    public int? DebuffTurns;

    /// <summary>What burns the striker after it; below 0.</summary>
    public int? Fire;

    /// <summary>What poisons the striker after it; below 0.</summary>
    public int? Poison;

    public int AutoHealth;
    public int DebuffHp;

    /// <summary>What has fired after it.</summary>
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
            debuff = Join((Fire != null, $"fire:{Fire}"), (Poison != null, $"poison:{Poison}")),
        };
        var flags = Join((Crit, "crit"), (Dodge, "dodge"), (Block, "block"), (Reflect, "reflect"), (Vampire, "vampire"));
        if (flags != "")
            step.type.Add(flags);
        if (Reflect)
            step.hp.Add(-Reflected);
        if (Vampire || Drawn > 0)
            step.hp.Add(Drawn);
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
