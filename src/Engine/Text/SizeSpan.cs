using System.Globalization;

namespace Engine.Text;

/// <summary>A stretch of a text with a size of its own, written as &lt;size=18&gt;…&lt;/size&gt;.</summary>
internal readonly record struct SizeSpan(int Start, int End, float Size)
{
    private const string Open = "<size=", Close = "</size>";

    /// <summary>Takes the size tags out of the text. Whatever isn't a complete pair stays as it is written.</summary>
    public static List<SizeSpan> TakeFrom(ref string text)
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
