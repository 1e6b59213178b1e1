using System.Numerics;
using SkiaSharp;

namespace Engine.Art;

/// <summary>
/// Splits an image into a few rectangles that hold all visible pixels, as transparent ones cost as much memory and time.
/// </summary>
internal readonly ref struct VisibleAreas
{
    private const int CellSize = 8;

    /// <summary>
    /// Transparent pixels that a split has to save, as drawing one more image takes as long as drawing these.
    /// </summary>
    private const int MinPixelsSaved = 500;

    private readonly ReadOnlySpan<uint> pixels;
    private readonly int width, height, columns;
    private readonly byte[] cells;
    private readonly List<SKRectI> pieces = [];

    private VisibleAreas(ReadOnlySpan<uint> pixels, int width, int height)
    {
        this.pixels = pixels;
        (this.width, this.height) = (width, height);

        // Gaps are searched between cells of pixels, as searching between single ones would be slow.
        columns = (width + CellSize - 1) / CellSize;
        cells = new byte[columns * ((height + CellSize - 1) / CellSize)];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x += CellSize)
                if (pixels.Slice(y * width + x, Math.Min(CellSize, width - x)).ContainsAnyExcept(0u))
                    cells[y / CellSize * columns + x / CellSize] = 1;
    }

    public static List<SKRectI> Cut(ReadOnlySpan<uint> pixels, int width, int height)
    {
        var cutter = new VisibleAreas(pixels, width, height);
        cutter.Cut(new SKRectI(0, 0, cutter.columns, cutter.cells.Length / cutter.columns));
        return cutter.pieces;
    }

    private void Cut(SKRectI part)
    {
        part = FindVisible(cells, columns, part);
        if (part.IsEmpty)
            return;

        // The largest gap, in cells, splits the part.
        var largestGap = MinPixelsSaved / (CellSize * CellSize);
        var (first, second) = (part, SKRectI.Empty);
        for (int y = part.Top, gap = 0; y < part.Bottom; y++)
        {
            var row = part with { Top = y, Bottom = y + 1 };
            gap = FindVisible(cells, columns, row).IsEmpty ? gap + part.Width : 0;
            if (gap > largestGap)
            {
                largestGap = gap;
                (first, second) = (part with { Bottom = y }, part with { Top = y });
            }
        }
        for (int x = part.Left, gap = 0; x < part.Right; x++)
        {
            var column = part with { Left = x, Right = x + 1 };
            gap = FindVisible(cells, columns, column).IsEmpty ? gap + part.Height : 0;
            if (gap > largestGap)
            {
                largestGap = gap;
                (first, second) = (part with { Right = x }, part with { Left = x });
            }
        }

        if (second.IsEmpty)
        {
            AddPiece(part);
            return;
        }
        Cut(first);
        Cut(second);
    }

    /// <summary>Keeps a border of one transparent pixel, for smooth edges when the image is rotated.</summary>
    private void AddPiece(SKRectI part)
    {
        var whole = new SKRectI(0, 0, width, height);
        var area = new SKRectI(part.Left * CellSize, part.Top * CellSize, part.Right * CellSize, part.Bottom * CellSize);
        var visible = FindVisible(pixels, width, SKRectI.Intersect(whole, area));
        pieces.Add(SKRectI.Intersect(whole, SKRectI.Inflate(visible, 1, 1)));
    }

    /// <summary>The smallest rectangle within another that holds all values other than zero.</summary>
    private static SKRectI FindVisible<T>(ReadOnlySpan<T> map, int width, SKRectI within) where T : struct, INumber<T>
    {
        var visible = new SKRectI(within.Right, within.Bottom, within.Left, within.Top);
        for (var y = within.Top; y < within.Bottom; y++)
        {
            var row = map.Slice(y * width + within.Left, within.Width);
            var first = row.IndexOfAnyExcept(T.Zero);
            if (first < 0)
                continue;
            var last = row.LastIndexOfAnyExcept(T.Zero);
            visible.Left = Math.Min(visible.Left, within.Left + first);
            visible.Top = Math.Min(visible.Top, y);
            visible.Right = Math.Max(visible.Right, within.Left + last + 1);
            visible.Bottom = y + 1;
        }
        return visible.Right > visible.Left ? visible : SKRectI.Empty;
    }
}
