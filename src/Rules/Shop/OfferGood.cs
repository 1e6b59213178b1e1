using System.Globalization;

namespace Rules;

/// <summary>
/// One good of an offer, as the configuration writes it: a name and what belongs to it, joined by ":", such as
/// "full_reroll:epic:2". "," joins the goods that are sold together, ";" the groups that have a price each.
/// </summary>
/// <param name="Text">All of it.</param>
public sealed record OfferGood(string Text)
{
    private readonly string[] fields = Text.Split(':');

    public string Name => fields[0];

    /// <summary>Whether it is shown as a gift that comes with the others.</summary>
    public bool IsGift => this[2] == "gift";

    /// <summary>What stands in this place after the name, counted from 1; "" for nothing.</summary>
    public string this[int place] => place < fields.Length ? fields[place] : "";

    /// <summary>The groups of an offer, each with its goods.</summary>
    public static List<List<OfferGood>> ReadGroups(string text) => [.. text.Split(';').Select(ReadGroup)];

    public static List<OfferGood> ReadGroup(string text) =>
        [.. text.Split(',').Select(static good => new OfferGood(good)).Where(static good => good.Name != "")];

    /// <summary>How many levels "level_add" brings a hero of this one: so many, or as far as so many above the level in the second place.</summary>
    public int Levels(int level) => this[2] == "" ? Number(1) : Math.Max(0, Number(2) + Number(1) - level);

    /// <summary>The number in this place; the other one when nothing stands there.</summary>
    public int Number(int place, int otherwise = 0) =>
        this[place] == "" ? otherwise : int.Parse(this[place], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
}
