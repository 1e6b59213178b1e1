namespace Game.Progression;

/// <summary>What taking a gem out of its socket costs: a resource and an amount.</summary>
public class GemsUnbindPrice
{
    public string[] common = [];
    public string[] uncommon = [];
    public string[] rare = [];
    public string[] epic = [];
    public string[] legendary = [];
    public string[] alien = [];
}
