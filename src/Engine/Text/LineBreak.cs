namespace Engine.Text;

/// <summary>How well a line may end before a character, from not at all to must.</summary>
internal enum LineBreak : byte { Never, Ugly, InWord, Good, Must }
