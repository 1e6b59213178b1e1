namespace Engine.Text;

/// <summary>A line's stretch of the text, without the spaces at its end, and its width as a part of the text's size.</summary>
internal readonly record struct TextLine(int Start, int End, float Width)
{
    public bool Contains(int index) => index >= Start && index < End;
}
