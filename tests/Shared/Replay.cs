/// <summary>Computes both fighters' health from the steps alone, as the client does.</summary>
internal sealed class Replay(params int[] full)
{
    public int[] Health { get; } = [.. full];

    /// <summary>Health after each strike and each debuff, as "hero/opponent".</summary>
    public List<string> Course { get; } = [];

    public bool IsOver => Health.Min() < 1;

    public void Play(BattleStep step)
    {
        var (own, other) = (step.id - 1, 2 - step.id);
        Change(own, step.auto_health);
        Change(own, step.debuff_hp);
        step.SplitHits(Config.FindAttack(step.skill![0]).Data.hitsCount);
        for (var hit = 0; hit < step.hitsCount; hit++)
        {
            Change(other, step.damage![hit]);
            Change(own, step.damageReflect![hit] + step.damageVampire![hit]);
        }
        AddToCourse();
        foreach (var tick in step.debuff.Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (!IsOver)
            {
                Change(own, int.Parse(tick.Split(':')[1]));
                AddToCourse();
            }
    }

    private void Change(int fighter, int change) => Health[fighter] = Math.Clamp(Health[fighter] + change, 0, full[fighter]);

    private void AddToCourse() => Course.Add(string.Join('/', Health));
}
