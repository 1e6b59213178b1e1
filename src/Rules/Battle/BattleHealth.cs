namespace Rules;

/// <summary>
/// Health of both fighters as the client shows it. It decides the end of a fight: a fighter without health has lost. If both have
/// none, the opponent has.
/// </summary>
public sealed class BattleHealth(Fighter hero, Fighter opponent)
{
    private readonly int[] max = [(int)hero.Health, (int)opponent.Health];
    private readonly int[] current = [(int)hero.Health, (int)opponent.Health];

    public int Hero => current[0];

    public int Opponent => current[1];

    public bool IsOver => Hero < 1 || Opponent < 1;

    public bool HasHeroWon => Opponent < 1;

    public int WinnerHealth => HasHeroWon ? Hero : Opponent;

    public void Change(int fighter, int change) => current[fighter] = Math.Clamp(current[fighter] + change, 0, max[fighter]);

    /// <summary>Applies a strike hit by hit, as the client does, since health is limited after each hit.</summary>
    public void Apply(in StrikeResult result)
    {
        var (attacker, defender, hits) = (result.Fighter, 1 - result.Fighter, result.Skill.Hits);
        Change(attacker, result.AutoHealth);
        Change(attacker, result.DebuffHp);
        for (var hit = 0; hit < hits; hit++)
        {
            Change(defender, BattleStep.ShareOfHit(-result.Damage, hits, hit));
            var reflected = BattleStep.ShareOfHit(-result.ReflectedDamage, hits, hit);
            var drained = BattleStep.ShareOfHit(result.DrainedHealth, hits, hit);
            Change(attacker, reflected + drained);
        }
        if (IsOver)
            return;
        Change(attacker, result.FireChange ?? 0);
        Change(attacker, result.PoisonChange ?? 0);
    }
}
