namespace Engine.Text;

/// <summary>A letter's picture in a shaped text. Lengths are parts of the text's size, y down.</summary>
/// <param name="Index">The first of the characters it stands for.</param>
internal readonly record struct Glyph(ushort Id, int Index, float Advance, float X, float Y);
