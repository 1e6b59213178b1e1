namespace Rules.Tests;

/// <summary>The health of a fight whose steps are all there is of it, by the rules that the server and the stage have agreed on.</summary>
internal sealed class Replay(params int[] full)
{
    public int[] Health { get; } = [.. full];

    /// <summary>"hero/opponent" after each change that matters.</summary>
    public List<string> Course { get; } = [];

    public bool IsOver => Health.Min() < 1;

    public void Play(BattleStep step)
    {
        var (own, other) = (step.id - 1, 2 - step.id);
        Change(own, step.auto_health);
        Change(own, step.debuff_hp);
        step.splitHits(Config.findAttack(step.skill![0]).Data.hitsCount);
        for (var hit = 0; hit < step.hitsCount; hit++)
        {
            Change(other, step.damage![hit]);
            Change(own, step.damageReflect![hit] + step.damageVampire![hit]);
        }
        Note();
        foreach (var tick in step.debuff.Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (!IsOver)
            {
                Change(own, int.Parse(tick.Split(':')[1]));
                Note();
            }
    }

    private void Change(int fighter, int change) => Health[fighter] = Math.Clamp(Health[fighter] + change, 0, full[fighter]);

    private void Note() => Course.Add(string.Join('/', Health));
}
