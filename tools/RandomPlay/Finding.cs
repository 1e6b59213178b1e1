using System.Text.RegularExpressions;

namespace RandomPlay;

/// <param name="Place">The screen, element or line of code. Each kind of finding is reported once for each place.</param>
/// <param name="Details">What distinguishes this time from others, such as the text or the amount.</param>
internal sealed partial record Finding(string What, string Place, string Details = "")
{
    private const int MaxNameLength = 120;

    /// <summary>A name for files. It is the same for places that differ only in numbers.</summary>
    public string Name
    {
        get
        {
            var name = NotLetters.Replace($"{What} {Place}", " ").Trim();
            return name[..Math.Min(name.Length, MaxNameLength)];
        }
    }

    public override string ToString() => $"{What}: {Place}{(Details == "" ? "" : $" ({Details.Split('\n')[0]})")}";

    [GeneratedRegex(@"[^\p{L}_]+")]
    private static partial Regex NotLetters { get; }
}
