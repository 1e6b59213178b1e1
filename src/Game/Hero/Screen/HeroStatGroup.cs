namespace Game;

/// <summary>Stats of the hero that belong together, under their heading. It is seen while he has any of them.</summary>
public class HeroStatGroup : Component
{
    /// <summary>The names of the stats, in their order.</summary>
    public string stats = "";

    public Node rows = null!;

    public void Refresh() => Node.Active = rows.Children.Any(static row => row.Active);
}
