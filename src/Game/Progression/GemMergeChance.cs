namespace Game.Progression;

/// <summary>A number for each rarity whose gems can be merged.</summary>
public class GemMergeChance
{
    public int common;
    public int uncommon;
    public int rare;
    public int epic;
    public int legendary;
}
