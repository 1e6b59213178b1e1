namespace Game.Hero;

/// <summary>A number for each rarity.</summary>
public class RarityFloatData
{
    public float common;
    public float uncommon;
    public float rare;
    public float epic;
    public float legendary;
    public float alien;
}
