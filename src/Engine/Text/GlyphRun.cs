namespace Engine.Text;

/// <summary>Neighbouring glyphs of one face and size, in their order on the line.</summary>
/// <param name="Scale">Size of the letters relative to the text's size.</param>
/// <param name="Start">Index of the first character. <paramref name="End"/> is that of the first one behind the run.</param>
internal readonly record struct GlyphRun(FontFace Face, float Scale, int Start, int End, Glyph[] Glyphs);
