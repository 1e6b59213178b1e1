namespace Game;

/// <summary>A leaderboard. The player's own row is repeated below it when one would have to look for it.</summary>
public abstract class TopList<T> : Component where T : PlaceRow
{
    public LongGrid rows = null!;

    public T? myRow;
    public Node? myRowPanel;

    /// <summary>The places that are seen at first.</summary>
    public int maxRowsInScreen = 8;

    /// <summary>What the board is about: a picture of the leaderboards.</summary>
    public string iconName { get; set; } = "";

    /// <param name="own">The index of the player's own row, below 0 without one.</param>
    protected void Draw(int count, int own, Action<T, int> fill)
    {
        rows.Node.Parent?.Get<Scroll>()?.Offset = 0;
        rows.Show(count, (cell, index) =>
        {
            var row = cell.Get<T>()!;
            row.topIconName = iconName;
            fill(row, index);
            row.ownMark?.Active = index == own;
        });
        if (own >= maxRowsInScreen) Pin(row => fill(row, own));
    }

    protected void Pin(Action<T> fill)
    {
        myRowPanel?.Active = true;
        if (myRow == null) return;
        myRow.topIconName = iconName;
        fill(myRow);
    }
}
