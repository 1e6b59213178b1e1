namespace Game;

/// <summary>The stars of an item; more than there is room for are told as a number.</summary>
public class StarRow : Component
{
    private int _stars;

    /// <summary>The bright stars, from the first on; each lies over a dim one.</summary>
    public List<Node> starArr = [];

    /// <summary>All the single stars.</summary>
    public Node? row;

    public Label? starsText;

    public int stars
    {
        get => _stars;
        set
        {
            _stars = value;
            var many = value > starArr.Count;
            row?.Active = !many;
            starsText?.Node.Active = many;
            if (many) starsText?.Text = $"★ {value}";
            for (var i = 0; i < starArr.Count; i++) starArr[i].Active = i < value;
        }
    }
}
