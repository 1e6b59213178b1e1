using System.Globalization;

namespace Rules;

public static partial class Misc
{
    /// <summary>The stat that a rune improves, and by how much; null for runes that strike.</summary>
    public static (string stat, float value)? GetRuneStat(RuneItemData rune) =>
        AppSettings.runeData(rune.key) is { } data && CharacterExtVars.Has(data.values)
            ? (data.values, float.Parse(rune.GetPercent(rune.level), CultureInfo.InvariantCulture))
            : null;
}
