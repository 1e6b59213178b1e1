namespace Rules;

/// <summary>Computes a whole "normal" fight.</summary>
public sealed class BattleTimeline
{
    /// <summary>Steps after which the fight is decided by the health that is left.</summary>
    private const int MaxSteps = 100;

    private static readonly FighterSkill FinalSkill = new("push,physic", 100);

    public BattleTimeline(Fighter hero, Fighter opponent, bool bossBattle, Random random)
    {
        var processor = new BattleProcessor(hero, opponent, bossBattle, random);
        Health = new BattleHealth(hero, opponent);
        while (!Health.IsOver)
            AddStep(Steps.Count < MaxSteps ? processor.Strike() : DecideByHealth(hero, opponent));
    }

    public List<BattleStep> Steps { get; } = [];

    public BattleHealth Health { get; }

    private void AddStep(StrikeResult result)
    {
        var defenderHealth = result.Fighter == BattleProcessor.PLAYER_IDX ? Health.Opponent : Health.Hero;
        if (result.Damage >= defenderHealth)
        {
            // The attacker must survive the strike that ends the fight.
            result.Reflect = false;
            result.ReflectedDamage = 0;
            result.DebuffHp = 0;
        }
        Health.Apply(result);
        Steps.Add(result.ToStep());
    }

    /// <summary>Ends the fight in favour of the fighter with the larger share of his health.</summary>
    private StrikeResult DecideByHealth(Fighter hero, Fighter opponent)
    {
        var heroWins = Health.Hero / hero.Health >= Health.Opponent / opponent.Health;
        return heroWins
            ? new() { Fighter = BattleProcessor.PLAYER_IDX, Skill = FinalSkill, Damage = Health.Opponent }
            : new() { Fighter = BattleProcessor.OPPONENT_IDX, Skill = FinalSkill, Damage = Health.Hero };
    }
}
