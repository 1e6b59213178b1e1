using System.Globalization;

namespace Engine.Text;

/// <summary>Breaks a shaped text into lines.</summary>
internal sealed class LineBreaker
{
    private const string ThaiLeadingVowels = "เแโใไ";
    private const string NotAtEnd = "([{«“‘（［｛「『【〈《〔¿¡" + ThaiLeadingVowels;
    private const string NotAtStart =
        ")]}»”’!?.,:;…%）］｝」』】〉》〕、。，．・：；！？ー々ゝゞぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶะาๅๆฯ";

    /// <summary>A longer run of Thai letters without a space or mark is taken for several words.</summary>
    private const int LongestThaiWord = 15;

    private readonly ShapedText shaped;
    private readonly LineBreak[] breaks;

    public LineBreaker(ShapedText shaped)
    {
        this.shaped = shaped;
        var text = shaped.Text;
        breaks = new LineBreak[text.Length];
        for (var i = 0; i < text.Length; i += StringInfo.GetNextTextElementLength(text.AsSpan(i)))
        {
            if (i > 0)
                breaks[i] = BreakBefore(text, i);
        }
    }

    /// <summary>Puts as much as possible on each line. Returns true if no word was broken and none is too wide.</summary>
    public bool BreakLines(float width, List<TextLine> lines)
    {
        lines.Clear();
        var whole = true;
        var start = 0;
        do
        {
            var next = NextLine(start, width, ref whole);
            lines.Add(Line(start, next));
            start = next;
        } while (start < shaped.Text.Length);

        if (shaped.Text.EndsWith('\n'))
            lines.Add(new TextLine(start, start, 0));
        return whole;
    }

    /// <summary>The index up to which the text fits into a width, from a given start. Words are broken if necessary.</summary>
    public int FindEnd(int start, float width)
    {
        var end = start;
        for (var i = start; i < breaks.Length && (i == start || breaks[i] != LineBreak.Must); i++)
        {
            if (breaks[i] is not LineBreak.Never)
                end = i;
            width -= shaped.Advances[i];
            if (width < 0)
                return end;
        }
        return Line(start, breaks.Length).End;
    }

    private int NextLine(int start, float width, ref bool whole)
    {
        var best = start;
        var kind = LineBreak.Never;
        var reached = 0f;
        for (var i = start; i < breaks.Length; i++)
        {
            if (i > start)
            {
                if (breaks[i] == LineBreak.Must)
                    return i;
                if (breaks[i] != LineBreak.Never && breaks[i] >= kind)
                    (best, kind) = (i, breaks[i]);
            }
            reached += shaped.Advances[i];
            if (reached <= width || char.IsWhiteSpace(shaped.Text[i]))
                continue;

            whole &= kind == LineBreak.Good;
            if (best > start)
                return best;
        }
        return breaks.Length;
    }

    private TextLine Line(int start, int next)
    {
        var end = next;
        while (end > start && char.IsWhiteSpace(shaped.Text[end - 1]))
            end--;
        return new TextLine(start, end, shaped.Width(start, end));
    }

    private static LineBreak BreakBefore(string text, int index)
    {
        var next = text[index];
        var last = text[index - 1];
        if (last == '\n')
            return LineBreak.Must;
        if (next is ' ' or '\n' or '\u00A0' || last == '\u00A0')
            return LineBreak.Never;
        if (NotAtStart.Contains(next) || NotAtEnd.Contains(last))
            return LineBreak.Ugly;
        // "18 450" is one number.
        if (last == ' ')
            return index > 1 && char.IsDigit(text[index - 2]) && char.IsDigit(next) ? LineBreak.Ugly : LineBreak.Good;
        if (last is '-' or '‐' or '–' or '—' or '/')
            return index > 1 && char.IsLetter(text[index - 2]) && char.IsLetter(next) ? LineBreak.Good : LineBreak.InWord;
        if (last is '\u200B' or '、' or '。' or '！' or '？' or '・')
            return LineBreak.Good;
        // Japanese has no spaces, either. Its words begin with another script than the endings and particles before them.
        if (IsIdeograph(last) || IsIdeograph(next))
        {
            var continuesWord = IsHiragana(next) || ScriptOf(last) == ScriptOf(next) || char.IsDigit(last);
            return continuesWord ? LineBreak.InWord : LineBreak.Good;
        }
        // Thai has no spaces between words. The game's own texts mark word ends with U+200B. In what players write, only a repeat
        // mark, which ends a word, and a leading vowel, which begins a syllable, tell where a word may end.
        if (last == 'ๆ' || (ThaiLeadingVowels.Contains(next) && !IsInThaiWord(text, index)))
            return LineBreak.Good;
        return LineBreak.InWord;
    }

    private static bool IsInThaiWord(string text, int index)
    {
        var (start, end) = (index, index);
        while (start > 0 && IsThai(text[start - 1]))
            start--;
        while (end < text.Length && IsThai(text[end]))
            end++;
        return end - start <= LongestThaiWord;
    }

    private static bool IsThai(char character) => character is >= '\u0E00' and < '\u0E80';

    private static bool IsHiragana(char character) => character is >= '\u3040' and < '\u30A0';

    /// <summary>1 for hiragana, 2 for katakana, 3 for ideographs; 0 for punctuation and other scripts.</summary>
    private static int ScriptOf(char character) => character switch
    {
        _ when IsHiragana(character) => 1,
        >= '\u30A0' and < '\u3100' => 2,
        '々' or (>= '\u3400' and < '\uA000') => 3,
        _ => 0,
    };

    private static bool IsIdeograph(char character) =>
        character is >= '\u2E80' and < '\uA000' or >= '\uF900' and < '\uFB00' or >= '\uFF00' and < '\uFFA0';
}
