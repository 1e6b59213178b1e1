namespace Game.Progression;

/// <summary>A player's gems, sorted and found by id.</summary>
public class GemsHandlerData
{
}
