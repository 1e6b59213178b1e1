using SkiaSharp;

namespace Engine.Art;

/// <summary>A drawing as a tree of parts. An icon has only a root with one picture.</summary>
public sealed class Drawing(string name, float width, float height, Part root)
{
    /// <summary>Ends the name of a drawing's finer version, for large sizes.</summary>
    public const string LargeEnding = ".large";

    private Sprite? whole;

    /// <summary>Its path in the content folder, without extension: "sprites/icons/coin".</summary>
    public string Name { get; } = name;

    public float Width { get; } = width;
    public float Height { get; } = height;
    public Part Root { get; } = root;

    /// <summary>All parts, not animated, as one picture, which ends at the drawing's edges.</summary>
    public Sprite Whole => whole ??= Root.Pieces is [Sprite only] ? only : JoinParts();

    private Sprite JoinParts()
    {
        var frame = SKRect.Create(Width, Height);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(frame, useRTree: true);
        canvas.ClipRect(frame);
        Draw(canvas, Root);
        return new Sprite(Name, Width, Height, recorder.EndRecording());
    }

    private static void Draw(SKCanvas canvas, Part part)
    {
        foreach (var piece in part.Pieces)
            if (piece is Sprite sprite)
                sprite.Picture.Playback(canvas);
            else
                Draw(canvas, (Part)piece);
    }
}
