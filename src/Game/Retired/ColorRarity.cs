namespace Game;

/// <summary>Gives boxes, pictures and texts the colour of a rarity.</summary>
public class ColorRarity : Component
{
    public List<Node> colorLabels = [];

    public void SetColor(string rarity)
    {
        var fill = Layouts.Color(rarity);
        foreach (var label in colorLabels)
        {
            label.Get<Box>()?.Fill = fill;
            label.Get<Image>()?.Tint = Misc.getColorByRarity(rarity);
            // The lighter of the two tones can be read on dark panels.
            label.Get<Label>()?.Color = fill.Top;
        }
    }
}
