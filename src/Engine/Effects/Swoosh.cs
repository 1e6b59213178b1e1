using System.Numerics;
using SkiaSharp;

namespace Engine.Effects;

/// <summary>
/// The trail of a fast weapon: a curve through its last positions, thick behind the weapon and pointed at the end. The curve is
/// smooth at any frame rate.
/// </summary>
public sealed class Swoosh : Component
{
    private readonly record struct Point(Vector2 Position, float Age);

    private const int MaxPoints = 24, StepsPerPoint = 12;

    /// <summary>A trail is at least this many times as long as half its thickness, so a short one is thinner.</summary>
    private const float MinLengthRatio = 12;

    private readonly SKPaint paint = new() { IsAntialias = true };
    private readonly SKPathBuilder shape = new();
    private readonly Vector2[] left = new Vector2[MaxPoints * StepsPerPoint + 1];
    private readonly Vector2[] right = new Vector2[MaxPoints * StepsPerPoint + 1];
    private readonly Point[] points = new Point[MaxPoints];
    private int count;
    private Node ground = null!;

    /// <summary>True while the trail follows the node. After a change to false it shortens until it is gone.</summary>
    public bool Looping { get; set; } = true;

    /// <summary>Seconds until a point of the trail disappears.</summary>
    public float Life { get; set; } = 0.2f;

    /// <summary>Largest thickness, in units.</summary>
    public float Thickness { get; set; } = 40;

    /// <summary>Colours of the middle and of the edge.</summary>
    public Fill Color { get; set; } = SKColors.White;

    protected override void OnEnable() => count = 0;

    protected override void OnUpdate()
    {
        (ground, var matrix) = Ground.Find(Node);
        // The newest point comes first.
        for (var i = 0; i < count; i++)
            points[i] = points[i] with { Age = points[i].Age + Time.Delta };
        while (count > 0 && points[count - 1].Age > Life)
            count--;

        var here = matrix.Translation;
        var isResting = count > 0 && Vector2.Distance(points[0].Position, here) < 1;
        if (!Looping || isResting)
            return;
        count = Math.Min(count + 1, MaxPoints);
        Array.Copy(points, 0, points, 1, count - 1);
        points[0] = new(here, Age: 0);
    }

    protected internal override void OnDraw(Painter painter)
    {
        if (count < 2)
            return;
        painter.Begin(ground);
        // A short trail is thin: a weapon that stops would otherwise leave a blob.
        var length = 0f;
        for (var i = 1; i < count; i++)
            length += Vector2.Distance(points[i - 1].Position, points[i].Position);
        var half = MathF.Min(Thickness / 2, length / MinLengthRatio);
        Draw(painter, Color.Bottom, half);
        Draw(painter, Color.Top, half * 0.56f);
    }

    protected override void OnDestroy()
    {
        paint.Dispose();
        shape.Dispose();
    }

    private void Draw(Painter painter, SKColor color, float size)
    {
        var last = (count - 1) * StepsPerPoint;
        for (var i = 0; i <= last; i++)
        {
            var at = i / (float)StepsPerPoint;
            var (here, direction) = At(at);
            var done = i / (float)last;
            // Round at the weapon, pointed at the other end.
            var half = size * MathF.Min(1, MathF.Sqrt(6 * done)) * (1 - done) * (1 - Age(at) / Life);
            var length = direction.Length();
            var side = length > 0 ? new Vector2(-direction.Y, direction.X) / length * half : default;
            (left[i], right[i]) = (here + side, here - side);
        }

        shape.MoveTo(left[0].X, left[0].Y);
        for (var i = 1; i <= last; i++)
            shape.LineTo(left[i].X, left[i].Y);
        for (var i = last; i >= 0; i--)
            shape.LineTo(right[i].X, right[i].Y);
        shape.Close();

        using var outline = shape.Detach();
        paint.Color = color.WithAlpha((byte)(color.Alpha * painter.Opacity));
        painter.Canvas.DrawPath(outline, paint);
    }

    private float Age(float at)
    {
        var i = Math.Min((int)at, count - 2);
        return points[i].Age + (points[i + 1].Age - points[i].Age) * (at - i);
    }

    /// <summary>Position and direction of the curve. The whole part of <paramref name="at"/> is the index of a point.</summary>
    private (Vector2 Position, Vector2 Direction) At(float at)
    {
        var i = Math.Min((int)at, count - 2);
        var t = at - i;
        var (a, b) = (points[i].Position, points[i + 1].Position);
        var before = i > 0 ? points[i - 1].Position : Extend(end: 0, next: 1, third: 2);
        var after = i + 2 < count ? points[i + 2].Position : Extend(end: i + 1, next: i, third: i - 1);

        // A cubic curve from a to b, with the direction in which the trail passes each of them.
        var (leave, arrive) = ((b - before) / 2, (after - a) / 2);
        var position = (((2 * t - 3) * t * t) + 1) * a
            + t * (t - 1) * (t - 1) * leave
            + t * t * (3 - 2 * t) * b
            + t * t * (t - 1) * arrive;
        var direction = 6 * t * (t - 1) * (a - b)
            + (3 * t * t - 4 * t + 1) * leave
            + t * (3 * t - 2) * arrive;
        return (position, direction);
    }

    /// <summary>Continues the curve beyond an end, with the same curvature; two points alone by a straight line.</summary>
    private Vector2 Extend(int end, int next, int third)
    {
        var (a, b) = (points[end].Position, points[next].Position);
        return count > 2 ? 3 * a - 3 * b + points[third].Position : a - (b - a);
    }
}
