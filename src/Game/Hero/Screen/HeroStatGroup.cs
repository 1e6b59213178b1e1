namespace Game;

/// <summary>A heading with the stats that belong to it. Hidden if none of them is shown.</summary>
public class HeroStatGroup : Component
{
    /// <summary>The names of the stats, separated by spaces.</summary>
    public string stats = "";

    public Node rows = null!;

    public void Refresh() => Node.Active = rows.Children.Any(static row => row.Active);
}
