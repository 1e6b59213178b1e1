using System.Numerics;

namespace Engine;

/// <summary>
/// Places children in cells of one size, in rows from the top left. If <see cref="Columns"/> is 0, a row has as many as fit.
/// </summary>
public class Grid : Arranger
{
    private int columns;
    private float cellWidth, cellHeight;
    private bool fit;

    public int Columns { get => columns; set => Set(ref columns, value); }

    /// <summary>0 divides the width among the columns.</summary>
    public float CellWidth { get => cellWidth; set => Set(ref cellWidth, value); }

    /// <summary>0 takes the height of the tallest child.</summary>
    public float CellHeight { get => cellHeight; set => Set(ref cellHeight, value); }

    /// <summary>Enlarges the cells, without changing their shape, until a full row takes the whole width.</summary>
    public bool Fit { get => fit; set => Set(ref fit, value); }

    /// <summary>The number of cells for which there has to be room.</summary>
    protected virtual int CellCount
    {
        get
        {
            var count = 0;
            foreach (var child in Placed)
                count++;
            return count;
        }
    }

    public override Vector2 Measure(float width)
    {
        var count = CellCount;
        var (perRow, cell) = MeasureCells(width - Padding.Across, count);
        var rows = (count + perRow - 1) / perRow;
        var used = Math.Min(perRow, Math.Max(1, count));
        var across = used * (cell.X + Gap) - Gap;
        var down = MathF.Max(0, rows * (cell.Y + Gap) - Gap);
        return new Vector2(across + Padding.Across, down + Padding.Down);
    }

    protected internal override void Arrange()
    {
        var index = 0;
        var layout = MeasureCells();
        foreach (var child in Placed)
            Put(child, index++, layout);
    }

    /// <summary>The number of cells in a row, and their size.</summary>
    private protected (int PerRow, Vector2 Cell) MeasureCells() => MeasureCells(Node.width - Padding.Across, CellCount);

    private protected void Put(Node child, int index, (int PerRow, Vector2 Cell) layout)
    {
        var (perRow, cell) = layout;
        var left = Padding.Left + index % perRow * (cell.X + Gap);
        var top = Padding.Top + index / perRow * (cell.Y + Gap);
        Put(child, left, top, cell.X, cell.Y);
    }

    private (int PerRow, Vector2 Cell) MeasureCells(float inner, int count)
    {
        var perRow = CountPerRow(inner, count);
        var share = (inner + Gap) / perRow - Gap;
        var cell = new Vector2(cellWidth, cellHeight);
        if (fit && cellWidth > 0 && float.IsFinite(inner))
            cell *= MathF.Max(cellWidth, MathF.Floor(share)) / cellWidth;
        if (cellWidth == 0)
            cell.X = float.IsFinite(inner) ? MathF.Max(0, share) : Largest(inner).X;
        if (cellHeight == 0)
            cell.Y = Largest(cell.X).Y;
        return (perRow, cell);
    }

    private int CountPerRow(float inner, int count)
    {
        if (columns > 0)
            return columns;
        if (cellWidth > 0 && float.IsFinite(inner))
            return Math.Max(1, (int)((inner + Gap) / (cellWidth + Gap)));
        return Math.Max(1, count);
    }

    private Vector2 Largest(float width)
    {
        var largest = Vector2.Zero;
        foreach (var child in Placed)
            largest = Vector2.Max(largest, child.PreferredSize(width));
        return largest;
    }
}
