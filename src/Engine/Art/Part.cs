using SkiaSharp;

namespace Engine.Art;

/// <summary>
/// A piece of a drawing that moves as a whole: a limb, a plane of a background, or an empty anchor for something worn.
/// All its measures are in the coordinates of the whole drawing (origin top left, y down).
/// </summary>
public sealed class Part(string name, SKPoint pivot, IReadOnlyDictionary<string, string> data, IReadOnlyList<Piece> pieces)
    : Piece(name)
{
    /// <summary>The point about which it turns, and where something worn on it is held.</summary>
    public SKPoint Pivot { get; } = pivot;

    /// <summary>The group's further data attributes without their prefix: data-depth="0.3" is "depth".</summary>
    public IReadOnlyDictionary<string, string> Data { get; } = data;

    /// <summary>From back to front.</summary>
    public IReadOnlyList<Piece> Pieces { get; } = pieces;

    /// <summary>The part of that name, be it this one or any below it.</summary>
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
