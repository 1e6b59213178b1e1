using SkiaSharp;

namespace Engine.Art;

/// <summary>
/// A part of a drawing that moves as a whole: a limb, a layer of a background, or an empty anchor for a worn item. Positions
/// are those of the whole drawing, with the origin at the top left and y down.
/// </summary>
public sealed class Part(string name, SKPoint pivot, IReadOnlyDictionary<string, string> data, IReadOnlyList<Piece> pieces)
    : Piece(name)
{
    /// <summary>The point about which the part rotates, and at which worn items are attached.</summary>
    public SKPoint Pivot { get; } = pivot;

    /// <summary>The group's further data attributes without "data-": data-depth="0.3" is "depth".</summary>
    public IReadOnlyDictionary<string, string> Data { get; } = data;

    /// <summary>From back to front.</summary>
    public IReadOnlyList<Piece> Pieces { get; } = pieces;

    /// <summary>Finds a part by name: this one or one below it.</summary>
    public Part? Find(string name)
    {
        if (Name == name)
            return this;
        foreach (var piece in Pieces)
            if (piece is Part part && part.Find(name) is { } found)
                return found;
        return null;
    }
}
