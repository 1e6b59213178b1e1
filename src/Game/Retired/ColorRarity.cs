namespace Game;

/// <summary>Colours boxes, pictures and texts by a rarity.</summary>
public class ColorRarity : Component
{
    public List<Node> colorLabels = [];

    /// <summary>Adds a node to those that are coloured.</summary>
    public void AddSprites(Node? node)
    {
        if (node != null)
            colorLabels.Add(node);
    }

    public void SetColor(string rarity)
    {
        var fill = Layouts.Color(rarity);
        foreach (var label in colorLabels)
        {
            label.Get<Box>()?.Fill = fill;
            label.Get<Image>()?.Tint = Misc.getColorByRarity(rarity);
            // Of the gradient's two colours, the lighter one can be read on dark panels.
            label.Get<Label>()?.Color = fill.Top;
        }
    }
}
