namespace Engine.Text;

/// <summary>How suitable the position before a character is for a line break, from impossible to required.</summary>
internal enum LineBreak : byte { Never, Ugly, InWord, Good, Must }
