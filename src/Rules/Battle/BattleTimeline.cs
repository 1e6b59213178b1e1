namespace Rules;

/// <summary>A fight that runs by itself, from the first step to the end.</summary>
public sealed class BattleTimeline
{
    /// <summary>Who can't beat each other by then never will.</summary>
    private const int LongestFight = 100;

    private static readonly FighterSkill LastBlow = new("push,physic", 100);

    public BattleTimeline(Fighter hero, Fighter opponent, bool bossBattle, Random random)
    {
        var processor = new BattleProcessor(hero, opponent, bossBattle, random);
        Health = new BattleHealth(hero, opponent);
        while (!Health.IsOver)
            Add(Steps.Count < LongestFight ? processor.Strike() : End(hero, opponent));
    }

    public List<BattleStep> Steps { get; } = [];

    public BattleHealth Health { get; }

    private void Add(Blow blow)
    {
        // Whoever deals the last blow survives it: one has to stand at the end.
        if (blow.Damage >= (blow.Fighter == BattleProcessor.PLAYER_IDX ? Health.Opponent : Health.Hero))
            (blow.Reflect, blow.Reflected, blow.DebuffHp) = (false, 0, 0);
        Health.Take(blow);
        Steps.Add(blow.ToStep());
    }

    /// <summary>Whoever has kept more of his health wins.</summary>
    private Blow End(Fighter hero, Fighter opponent) => Health.Hero / hero.Health >= Health.Opponent / opponent.Health
        ? new() { Fighter = BattleProcessor.PLAYER_IDX, Skill = LastBlow, Damage = Health.Opponent }
        : new() { Fighter = BattleProcessor.OPPONENT_IDX, Skill = LastBlow, Damage = Health.Hero };
}
