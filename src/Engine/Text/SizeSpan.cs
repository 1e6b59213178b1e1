using System.Globalization;

namespace Engine.Text;

/// <summary>A part of a text with its own size, written as &lt;size=18&gt;…&lt;/size&gt;.</summary>
internal readonly record struct SizeSpan(int Start, int End, float Size)
{
    private const string Open = "<size=", Close = "</size>";

    /// <summary>Removes the size tags from a text and returns their sizes. Incomplete tags stay in the text.</summary>
    public static List<SizeSpan> RemoveTags(ref string text)
    {
        var spans = new List<SizeSpan>();
        var from = 0;
        while (text.IndexOf(Open, from, StringComparison.Ordinal) is >= 0 and var open)
        {
            var inner = text.IndexOf('>', open) + 1;
            var close = inner > 0 ? text.IndexOf(Close, inner, StringComparison.Ordinal) : -1;
            if (close < 0)
                break;

            var number = text.AsSpan(open + Open.Length, inner - 1 - open - Open.Length);
            if (!TryReadSize(number, out var size))
            {
                from = open + 1;
                continue;
            }

            text = string.Concat(text.AsSpan(0, open), text.AsSpan(inner, close - inner), text.AsSpan(close + Close.Length));
            var span = new SizeSpan(open, open + close - inner, size);
            spans.Add(span);
            from = span.End;
        }
        return spans;
    }

    private static bool TryReadSize(ReadOnlySpan<char> text, out float size) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out size)
        && float.IsFinite(size)
        && size > 0;
}
