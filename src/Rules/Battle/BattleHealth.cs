namespace Rules;

/// <summary>
/// Health of both fighters as the client shows it. It decides the end of a fight: a fighter without health has lost. If both have
/// none, the opponent has.
/// </summary>
public sealed class BattleHealth(Fighter hero, Fighter opponent)
{
    private readonly int[] most = [(int)hero.Health, (int)opponent.Health];
    private readonly int[] left = [(int)hero.Health, (int)opponent.Health];

    public int Hero => left[0];

    public int Opponent => left[1];

    public bool IsOver => Hero < 1 || Opponent < 1;

    public bool Won => Opponent < 1;

    public int Winner => Won ? Hero : Opponent;

    public void Change(int fighter, int change) => left[fighter] = Math.Clamp(left[fighter] + change, 0, most[fighter]);

    /// <summary>Applies a strike hit by hit, as the client does, since health is limited after each hit.</summary>
    public void Take(in Blow blow)
    {
        var (own, other, hits) = (blow.Fighter, 1 - blow.Fighter, blow.Skill.Hits);
        Change(own, blow.AutoHealth);
        Change(own, blow.DebuffHp);
        for (var hit = 0; hit < hits; hit++)
        {
            Change(other, BattleStep.shareOfHit(-blow.Damage, hits, hit));
            Change(own, BattleStep.shareOfHit(-blow.Reflected, hits, hit) + BattleStep.shareOfHit(blow.Drawn, hits, hit));
        }
        if (IsOver)
            return;
        Change(own, blow.Fire ?? 0);
        Change(own, blow.Poison ?? 0);
    }
}
