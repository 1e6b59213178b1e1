using System.Xml.Linq;
using Engine.Art;

namespace Pack;

/// <summary>
/// Makes the icons of an outfit's items. Their parts are moved and rotated so that the item is easy to recognise.
/// </summary>
public static class OutfitIcon
{
    /// <summary>
    /// Parts of each icon, from back to front. "armor" is the icon of a skin, which covers all six armour slots.
    /// </summary>
    private static readonly Dictionary<string, IconPart[]> Slots = new()
    {
        ["weapon"] = [new("weapon", Turn: 33)],
        ["gloves"] = [new("gloves_r", Turn: -110)],
        ["shoulders"] = [new("shoulders_l", X: 38, Y: -20), new("shoulders_r", X: -38, Y: 20)],
        ["boots"] = [new("boots_ur", Y: -25), new("boots_dr")],
        ["shield"] = [new("shield")],
        ["helmet"] = [new("helmet")],
        ["chest"] = [new("chest")],
        ["pants"] = [new("pants_l", Y: 36), new("pants_r", Y: 36), new("pants_c")],
        ["armor"] = [new("chest"), new("helmet", Y: 120)],
    };

    public static IEnumerable<Drawing> DrawAll(string family, XElement root, IReadOnlyDictionary<string, XElement> groups)
    {
        return Slots.SelectMany(slot => Draw(slot.Key, slot.Value));

        IEnumerable<Drawing> Draw(string slot, IconPart[] parts)
        {
            var arranged = Array.ConvertAll(parts, part => Arrange(groups[part.Group], part));
            return Icon.DrawBothSizes($"sprites/items/{slot}_{family}", root, arranged);
        }
    }

    private static XElement Arrange(XElement group, IconPart part)
    {
        var transform = FormattableString.Invariant($"translate({part.X} {part.Y}) rotate({part.Turn} 200 240)");
        return new XElement(SvgReader.Svg + "g", new XAttribute("transform", transform), Icon.CopyWithAncestors(group));
    }

    private readonly record struct IconPart(string Group, float Turn = 0, float X = 0, float Y = 0);
}
