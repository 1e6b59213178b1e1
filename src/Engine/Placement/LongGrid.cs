using System.Numerics;

namespace Engine;

/// <summary>
/// A grid for hundreds of things, as the content of a <see cref="Scroll"/>. Only the cells in view exist: one that leaves it
/// comes back in the same frame, filled with what comes into view. So it costs what is seen of it, however much there is.
/// </summary>
public sealed class LongGrid : Grid
{
    /// <summary>Signs on the corners of a cell are seen before it is.</summary>
    private const float Overhang = 12;

    private readonly Dictionary<int, Node> shown = [];
    private readonly Stack<Node> spare = [];
    private Action<Node, int>? fill;
    private bool stale;

    /// <summary>What a cell is made from. The grid needs to know its height.</summary>
    public Template? Cell;

    public int Count { get; private set; }

    protected override int CellCount => Count;

    /// <summary>Shows so many things. All that is in view is filled anew, once whoever calls is done.</summary>
    /// <param name="fillCell">Gives a cell the thing of this number, whatever it has shown before.</param>
    public void Show(int count, Action<Node, int> fillCell)
    {
        (Count, fill, stale) = (count, fillCell, true);
        Node.MarkLayout();
    }

    /// <summary>The cell of a thing, if it is in view.</summary>
    public Node? Find(int index)
    {
        LayoutPass.Settle(Node);
        return shown.GetValueOrDefault(index);
    }

    /// <summary>How far a thing stands below the upper end.</summary>
    public float TopOf(int index)
    {
        LayoutPass.Settle(Node);
        var (perRow, cell) = Places();
        return Padding.Top + index / perRow * (cell.Y + Gap);
    }

    protected internal override void Arrange()
    {
        var places = Places();
        foreach (var (index, cell) in shown) Put(cell, index, places);
    }

    /// <summary>The scroll view shows what lies between these distances from the upper end.</summary>
    internal void Look(float from, float to)
    {
        if (fill == null || Cell == null || Node.width <= 0) return;
        var (perRow, size) = Places();
        var row = size.Y + Gap;
        var first = Math.Clamp((int)((from - Padding.Top - Overhang + Gap) / row), 0, Count) * perRow;
        var end = Math.Clamp((int)MathF.Ceiling((to - Padding.Top + Overhang) / row) * perRow, 0, Count);
        foreach (var (index, cell) in shown)
            if (index < first || index >= end) PutAside(index, cell);
        // Whoever fills a cell may show something else with it.
        var all = stale;
        stale = false;
        for (var index = first; index < end; index++)
        {
            if (!shown.TryGetValue(index, out var cell)) cell = Take(index, (perRow, size));
            else if (!all) continue;
            Fill(cell, index);
        }
    }

    /// <summary>One thing that can't be shown must not take the whole screen with it.</summary>
    private void Fill(Node cell, int index)
    {
        try
        {
            fill!(cell, index);
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    private void PutAside(int index, Node cell)
    {
        shown.Remove(index);
        cell.Active = false;
        spare.Push(cell);
    }

    private Node Take(int index, (int, Vector2) places)
    {
        if (!spare.TryPop(out var cell)) cell = Cell!.Create(Node);
        cell.Active = true;
        Put(cell, index, places);
        return shown[index] = cell;
    }
}
