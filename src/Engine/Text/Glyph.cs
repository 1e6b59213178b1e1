namespace Engine.Text;

/// <summary>A glyph of a shaped text. Lengths are relative to the text's size, with y down.</summary>
/// <param name="Index">Index of the first character that it stands for.</param>
internal readonly record struct Glyph(ushort Id, int Index, float Advance, float X, float Y);
