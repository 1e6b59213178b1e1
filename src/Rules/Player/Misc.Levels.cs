namespace Rules;

/// <summary>The experience curve, as the server computes it: in single precision, in this order.</summary>
public static partial class Misc
{
    /// <summary>A row of the curve; none below level 1.</summary>
    public static ExpaData? expaFormulaRow(int level)
    {
        if (level <= 0)
            return null;
        var expa = AppSettings.expa;
        var (previous, threshold) = (0, expa.nextlev_start_value);
        for (var k = 2; k <= level; k++)
            (previous, threshold) = (threshold, (int)MathF.Floor(expa.nextlev_coeff * threshold + expa.nextlev_growth));
        var growth = threshold - previous;
        var wins = expa.min_win_cf
            + ((float)level - expa.min_lvl) * (expa.max_win_cf - expa.min_win_cf) / ((float)expa.max_lvl - expa.min_lvl);
        return new ExpaData { nextlev = threshold, growth = growth, rival = (int)MathF.Floor(growth / wins) };
    }

    /// <summary>The experience of a won battle, by the difference in levels and a share in percent. On the highest level there is nothing left to learn.</summary>
    public static int getExpaForBattle(SettingsExpaData settingsData, int player1_level, int player2_level, float prc)
    {
        if (player1_level > settingsData.max_lvl || expaFormulaRow(player1_level) is not { } row)
            return 0;
        var difference = player2_level - player1_level;
        var factor = difference switch
        {
            0 => 1,
            > 0 => getArrayValue(settingsData.shift_positive, difference - 1),
            _ => getArrayValue(settingsData.shift_negative, -difference - 1),
        };
        return (int)MathF.Round(factor * row.rival * prc / 100, MidpointRounding.AwayFromZero);
    }

    /// <summary>The sum of all rows up to a level.</summary>
    public static int getLevelupCoinsValue(List<SettingsArenaItem> arr, int league) =>
        arr.TakeWhile(row => row.lvl <= league).Sum(row => row.val);
}
