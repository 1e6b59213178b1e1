using System.Globalization;

namespace Engine.Animation;

/// <summary>
/// A value over time, written as "0:0 in 0.3:12 0.5:0", with keys of time:value. A word between two keys shapes the curve: "in"
/// starts slowly, "out" ends slowly, "linear" does neither, "hold" jumps at the end. Without a word the curve runs smoothly
/// through the keys and levels off at turning points. Layouts use curves from 0 to 1 for easing.
/// </summary>
public sealed class Curve
{
    /// <summary>In and Out are the slopes before and after the key. An infinite Out holds the value.</summary>
    private readonly record struct Key(float Time, float Value, float In, float Out);

    private readonly Key[] keys;

    private Curve(Key[] keys) => this.keys = keys;

    /// <exception cref="FormatException">The text isn't a curve.</exception>
    public static Curve Parse(string text) => Parse(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), loops: false);

    /// <param name="loops">True if the start follows the end, as in a looping clip.</param>
    internal static Curve Parse(ReadOnlySpan<string> words, bool loops)
    {
        var keys = new List<Key>();
        var easings = new List<string>();
        var easing = "";
        foreach (var word in words)
        {
            if (word is "in" or "out" or "linear" or "hold")
            {
                if (keys.Count == 0 || easing != "")
                    throw new FormatException($"'{word}' must stand between two keys");
                easing = word;
                continue;
            }

            var key = ParseKey(word);
            if (keys.Count > 0 && key.Time <= keys[^1].Time)
                throw new FormatException($"'{word}' is not later than the key before it");
            if (keys.Count > 0)
                easings.Add(easing);
            keys.Add(key);
            easing = "";
        }
        if (keys.Count == 0 || easing != "")
            throw new FormatException("a curve needs keys: time:value time:value");
        return new Curve(SetSlopes(keys, easings, loops && keys[0].Value == keys[^1].Value));
    }

    public float At(float time)
    {
        if (time <= keys[0].Time)
            return keys[0].Value;
        if (time >= keys[^1].Time)
            return keys[^1].Value;

        var next = 1;
        while (keys[next].Time <= time)
            next++;
        ref readonly var a = ref keys[next - 1];
        ref readonly var b = ref keys[next];
        if (float.IsInfinity(a.Out))
            return a.Value;

        var length = b.Time - a.Time;
        var t = (time - a.Time) / length;
        var rest = 1 - t;
        return rest * rest * ((1 + 2 * t) * a.Value + t * length * a.Out)
            + t * t * ((1 + 2 * rest) * b.Value - rest * length * b.In);
    }

    /// <summary>Reads a key without its slopes.</summary>
    private static Key ParseKey(string word)
    {
        var colon = word.IndexOf(':');
        if (colon < 1 || !TryRead(word.AsSpan(0, colon), out var time) || !TryRead(word.AsSpan(colon + 1), out var value))
            throw new FormatException($"'{word}' is not time:value");
        return new Key(time, value, In: 0, Out: 0);
    }

    private static bool TryRead(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);

    private static Key[] SetSlopes(List<Key> keys, List<string> easings, bool loops)
    {
        var shaped = keys.ToArray();
        var last = keys.Count - 1;
        var (beforeFirst, afterLast) = loops && last > 0 ? (Slope(last - 1), Slope(0)) : (0, 0);
        for (var i = 0; i <= last; i++)
        {
            var before = i > 0 ? Slope(i - 1) : beforeFirst;
            var after = i < last ? Slope(i) : afterLast;
            // The harmonic mean keeps the curve from overshooting the next key. At turning points the slope is 0.
            var smooth = before * after > 0 ? 2 * before * after / (before + after) : 0;
            shaped[i] = keys[i] with { In = smooth, Out = smooth };
        }

        for (var i = 0; i < last; i++)
        {
            var slope = Slope(i);
            var (leave, arrive) = easings[i] switch
            {
                "in" => (0, 3 * slope),
                "out" => (3 * slope, 0),
                "linear" => (slope, slope),
                "hold" => (float.PositiveInfinity, 0),
                _ => (shaped[i].Out, shaped[i + 1].In),
            };
            shaped[i] = shaped[i] with { Out = leave };
            shaped[i + 1] = shaped[i + 1] with { In = arrive };
        }
        return shaped;

        float Slope(int i) => (keys[i + 1].Value - keys[i].Value) / (keys[i + 1].Time - keys[i].Time);
    }
}
