namespace Game.Hero;

/// <summary>A whole number for each rarity.</summary>
public class RarityIntData
{
    public int common = 1;
    public int uncommon = 1;
    public int rare = 1;
    public int epic = 1;
    public int legendary = 1;
    public int alien = 3;
}
