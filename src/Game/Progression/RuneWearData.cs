namespace Game.Progression;

/// <summary>Answer of wearing a rune and of taking it off.</summary>
public class RuneWearData
{
    public string rune = "";
    public string prev_item = "";
    public bool unwear;
}
