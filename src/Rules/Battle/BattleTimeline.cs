namespace Rules;

/// <summary>Computes a whole "normal" fight.</summary>
public sealed class BattleTimeline
{
    /// <summary>Steps after which the fight is decided by the health that is left.</summary>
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
        // The attacker must survive the strike that ends the fight.
        if (blow.Damage >= (blow.Fighter == BattleProcessor.PLAYER_IDX ? Health.Opponent : Health.Hero))
            (blow.Reflect, blow.Reflected, blow.DebuffHp) = (false, 0, 0);
        Health.Take(blow);
        Steps.Add(blow.ToStep());
    }

    /// <summary>Ends the fight in favour of the fighter with the larger share of his health.</summary>
    private Blow End(Fighter hero, Fighter opponent) => Health.Hero / hero.Health >= Health.Opponent / opponent.Health
        ? new() { Fighter = BattleProcessor.PLAYER_IDX, Skill = LastBlow, Damage = Health.Opponent }
        : new() { Fighter = BattleProcessor.OPPONENT_IDX, Skill = LastBlow, Damage = Health.Hero };
}
