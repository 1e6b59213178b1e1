namespace Balance;

public partial class Player
{
    /// <summary>What the simulation takes for his chance to win.</summary>
    public float Guess(CampaignItem level, int number) => Chance(level, number);

    /// <summary>As he would stand in a fight.</summary>
    public Fighter ToFighter() => ToContender().ToFighter();

    public Contender ToContender()
    {
        var stats = Stats;
        stats.UpdateResistAll();
        return new(new() { base_vars = new() { attack = MathF.Round(Attack), health = MathF.Round(Health) }, ext_vars = stats },
            worn.Values.Select(item => new FighterSkill($"{item.skill.key},{item.skill.effect}", item.skill.prcnt)));
    }
}
