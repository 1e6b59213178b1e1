using System.Numerics;
using Engine;

namespace Desktop.Tests;

/// <summary>Finds what a player taps by its name: "ButtonFight", or "C1/ButtonFight" for the one somewhere below "C1".</summary>
public sealed class TapFinder
{
    /// <summary>What may come before something can be tapped: the professor is heard out, an offer is closed.</summary>
    public static readonly string[] Interruptions = ["GuideDialog", "OfferPopup/Close"];

    /// <summary>So long a player looks at what has come or changed before he taps it, in the game's own seconds.</summary>
    private const double Glance = 0.6;

    private readonly Dictionary<string, (Touchable Touched, Vector2 At, double Since)> seen = [];

    /// <summary>The names of all that can be tapped now.</summary>
    public static string TappableNames => string.Join('\n', Shown(Scenes.Root).Where(static node => node.Get<Touchable>() != null && Reach(node) != null));

    /// <summary>
    /// Where to tap it, in units from the centre of the screen. Nowhere as long as it is hidden, covered, on its way or
    /// switched off: ask again with the next frame.
    /// </summary>
    public Vector2? Find(string name)
    {
        var path = name.Split('/');
        foreach (var node in Shown(Scenes.Root))
        {
            if (node.Name != path[^1] || !IsBelow(node, path) || Reach(node) is not var (touched, at)) continue;
            if (!seen.TryGetValue(name, out var before) || before.Touched != touched || Vector2.Distance(before.At, at) > 10)
                seen[name] = (touched, at, Time.Real);
            else if (Time.Real - before.Since >= Glance)
            {
                // He looks again before the next tap.
                seen.Remove(name);
                return at;
            }
            return null;
        }
        seen.Remove(name);
        return null;
    }

    /// <summary>What a tap on its middle gets to, if that is the node itself or something on it.</summary>
    private static (Touchable Touched, Vector2 At)? Reach(Node node)
    {
        var middle = Vector2.Transform(new((0.5f - node.PivotX) * node.Width, (0.5f - node.PivotY) * node.Height), node.WorldMatrix);
        var touched = Pointer.Find(middle);
        return touched is null or Button { Interactable: false } || (touched.Node != node && !node.IsAbove(touched.Node)) ? null : (touched, middle);
    }

    private static bool IsBelow(Node node, string[] path)
    {
        var left = path.Length - 2;
        for (var above = node.Parent; above != null && left >= 0; above = above.Parent)
            if (above.Name == path[left]) left--;
        return left < 0;
    }

    private static IEnumerable<Node> Shown(Node node) => node.Active ? node.Children.SelectMany(Shown).Prepend(node) : [];
}
