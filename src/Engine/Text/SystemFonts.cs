using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Text;

/// <summary>The operating system's fonts, for characters that the game's typeface lacks.</summary>
internal sealed class SystemFonts(Func<int, string?, int, SKTypeface?> findTypeface)
{
    private readonly Dictionary<(Script Script, bool Bold), List<FontFace>> facesByScript = [];
    private readonly HashSet<int> missing = [];
    private readonly HashSet<Script> reported = [];

    public SystemFonts() : this((character, language, weight) => SKFontManager.Default.MatchCharacter(
        null, weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, language is null ? null : [language], character))
    {
    }

    public static SystemFonts Shared { get; set; } = new();

    /// <summary>A face that has the character; null if there is none, which is logged once for each script.</summary>
    public FontFace? Find(int character, Script script, int weight)
    {
        var bold = weight >= 600;
        if (!facesByScript.TryGetValue((script, bold), out var faces))
            facesByScript[(script, bold)] = faces = [];

        foreach (var face in faces)
        {
            if (face.HasGlyph(character))
                return face;
        }
        if (missing.Contains(character))
            return null;

        var typeface = findTypeface(character, Scripts.LanguageOf(script), bold ? 700 : 400);
        var added = typeface is null ? null : new FontFace(typeface, embolden: bold && typeface.FontWeight < 600);
        if (added?.HasGlyph(character) == true)
        {
            faces.Add(added);
            return added;
        }

        missing.Add(character);
        if (reported.Add(script))
        {
            var shown = char.ConvertFromUtf32(character);
            Log.Warn($"No installed font has the character {shown} ({script}); a box is drawn instead");
        }
        return null;
    }
}
