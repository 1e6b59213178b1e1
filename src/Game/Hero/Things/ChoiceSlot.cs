namespace Game;

/// <summary>A small cell with a count, for the choice of keys and scrolls.</summary>
public class ChoiceSlot : Component
{
    public Box? backgroundImage;
    public Label? countText;
    public Box? rarityGlowImage;

    public void SetBackground(string rarity)
    {
        backgroundImage?.Node.Active = rarity.Length > 0;
        if (rarity.Length > 0)
            backgroundImage?.Fill = Layouts.Color(Misc.getPrefabRarityName(rarity)!);
        rarityGlowImage?.Fill = Misc.getColorByRarity(rarity);
    }

    public void SetCount(int count)
    {
        countText?.Node.Active = count > 0;
        countText?.Text = $"x{count}";
    }
}
