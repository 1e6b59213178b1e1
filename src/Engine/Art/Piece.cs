namespace Engine.Art;

/// <summary>An element of a <see cref="Part"/>: a picture (<see cref="Sprite"/>) or another part.</summary>
public abstract class Piece(string name)
{
    public string Name { get; } = name;
}
