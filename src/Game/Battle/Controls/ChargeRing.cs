using SkiaSharp;

namespace Game;

/// <summary>A ring of three cells that fill one after the other.</summary>
public class ChargeRing : Component
{
    private const int CellCount = 3;

    /// <summary>Degrees between two cells.</summary>
    private const float Gap = 14;

    private readonly SKPaint paint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };

    /// <summary>Number of full cells; the fraction fills the next one.</summary>
    public float Charge { get; set; }

    public float Thickness { get; set; } = 10;

    public SKColor Color { get; set; } = SKColors.White;

    public SKColor Empty { get; set; } = SKColors.Black;

    protected override int GetLookHash(ref SKRect reach)
    {
        reach = Node.Rectangle(1);
        return HashCode.Combine(Charge, Thickness, Color, Empty);
    }

    protected override void OnDraw(Painter painter)
    {
        painter.Begin();
        var around = SKRect.Create(Thickness / 2, Thickness / 2, Node.Width - Thickness, Node.Height - Thickness);
        const float length = 360f / CellCount - Gap;
        for (var cell = 0; cell < CellCount; cell++)
        {
            var from = -90 + Gap / 2 + cell * 360f / CellCount;
            Draw(Empty, length);
            if (Charge > cell)
                Draw(Charge >= cell + 1 ? Color : Color.WithAlpha(190), length * MathF.Min(1, Charge - cell));

            void Draw(SKColor color, float sweep)
            {
                paint.Color = color.WithAlpha((byte)(color.Alpha * painter.Opacity));
                paint.StrokeWidth = Thickness;
                painter.Canvas.DrawArc(around, from, sweep, useCenter: false, paint);
            }
        }
    }

    protected override void OnDestroy() => paint.Dispose();
}
