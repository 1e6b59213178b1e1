namespace Game;

/// <summary>Base of a leaderboard. If the player's row isn't among the first ones, it is also pinned below the list.</summary>
public abstract class TopList<T> : Component where T : PlaceRow
{
    public LongGrid rows = null!;

    public T? myRow;
    public Node? myRowPanel;

    /// <summary>Number of rows visible before scrolling.</summary>
    public int maxRowsInScreen = 8;

    /// <summary>Icon of what the leaderboard counts, see <see cref="PlaceRow.topIconName"/>.</summary>
    public string iconName { get; set; } = "";

    /// <param name="own">Index of the player's row, below 0 if the player isn't listed.</param>
    protected void Draw(int count, int own, Action<T, int> fill)
    {
        rows.Node.Parent?.Get<Scroll>()?.Offset = 0;
        rows.SetItems(count, (cell, index) =>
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
