using System.Globalization;

namespace Rules;

public static partial class Misc
{
    /// <summary>The stat that a rune raises, and by how much; none for a rune that strikes.</summary>
    public static (string stat, float value)? getRuneStat(RuneItemData rune) =>
        AppSettings.runeData(rune.key) is { } data && Fields.Of<CharacterExtVars>().TryFind(data.values, out _)
            ? (data.values, float.Parse(getArrayValue(data.upgrades, rune.level), CultureInfo.InvariantCulture))
            : null;
}
