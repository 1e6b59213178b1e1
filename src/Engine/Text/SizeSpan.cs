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
        for (var open = text.IndexOf(Open, StringComparison.Ordinal); open >= 0;
             open = text.IndexOf(Open, open, StringComparison.Ordinal))
        {
            var inner = text.IndexOf('>', open) + 1;
            var close = inner > 0 ? text.IndexOf(Close, inner, StringComparison.Ordinal) : -1;
            if (close < 0)
                break;

            var number = text.AsSpan(open + Open.Length, inner - 1 - open - Open.Length);
            if (!float.TryParse(number, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var size) || !float.IsFinite(size) || size <= 0)
            {
                open++;
                continue;
            }

            text = string.Concat(text.AsSpan(0, open), text.AsSpan(inner, close - inner), text.AsSpan(close + Close.Length));
            var span = new SizeSpan(open, open + close - inner, size);
            spans.Add(span);
            open = span.End;
        }
        return spans;
    }
}
