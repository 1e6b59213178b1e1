namespace Engine.Art;

/// <summary>What a part of a drawing is made of, in drawing order: a <see cref="Sprite"/> or a further <see cref="Part"/>.</summary>
public abstract class Piece(string name)
{
    public string Name { get; } = name;
}
