namespace LocalServer;

/// <summary>The bonuses that fly across the stage during a fight.</summary>
internal static class Bonuses
{
    private static readonly string[] Kinds = ["coins", "ruby", "energy", "lightning", "healing"];

    /// <summary>
    /// A resource with its amount, as "coins:15", or "lightning" and "healing" alone, whose effect depends on the fighters.
    /// </summary>
    public static List<string> Draw(Random random)
    {
        var bonuses = new List<string>();
        foreach (var kind in Kinds)
        {
            var bonus = AppSettings.battle.GetValue<SettingsBattleBonus>("batt_interractive_bonus_" + kind)!;
            for (var left = Between(bonus.stack_from, bonus.stack_to); left > 0; left--)
                bonuses.Add(IsResource(kind) ? $"{kind}:{Between(bonus.value_from, bonus.value_to)}" : kind);
        }
        return bonuses;

        int Between(int lowest, int highest) => random.Next(lowest, Math.Max(lowest, highest) + 1);
    }

    public static bool IsResource(string kind) => kind is not ("lightning" or "healing");
}
