namespace Game.Progression;

/// <summary>The dust that recycling a gem brings.</summary>
public class GemsDiffuseToDust
{
    public int common;
    public int uncommon;
    public int rare;
    public int epic;
    public int legendary;
    public int alien;
}
