namespace Engine.Text;

/// <summary>The part of a text on one line, without the spaces at its end, and its width relative to the text's size.</summary>
internal readonly record struct TextLine(int Start, int End, float Width)
{
    public bool Contains(int index) => index >= Start && index < End;
}
