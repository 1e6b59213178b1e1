namespace Engine.Text;

/// <summary>Neighbouring glyphs of one face and size, in their order on the line.</summary>
/// <param name="Scale">Size of the letters relative to the text's size.</param>
internal readonly record struct GlyphRun(FontFace Face, float Scale, int Start, int End, Glyph[] Glyphs);
