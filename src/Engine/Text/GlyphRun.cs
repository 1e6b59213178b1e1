namespace Engine.Text;

/// <summary>Neighbouring glyphs of one face and size, in the order they stand on the line.</summary>
/// <param name="Scale">The letters' size as a part of the text's size.</param>
internal readonly record struct GlyphRun(FontFace Face, float Scale, int Start, int End, Glyph[] Glyphs);
