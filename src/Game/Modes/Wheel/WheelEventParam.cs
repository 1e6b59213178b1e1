namespace Game;

/// <summary>
/// "onEventWheel": tells the parts of the wheel's screen about a spin. The names are "init", "spinStart" and "spinEnd".
/// </summary>
public class WheelEventParam : ISimpleEventParam
{
    public string name = "";

    /// <summary>Spins made towards the next bonus.</summary>
    public int id;

    /// <summary>
    /// The bonus that the spin has brought for the next one: 0 a doubled prize, 1 a free spin, 2 only rare prizes, -1 none.
    /// </summary>
    public int bonusId = -1;

    public EventWheelData? wheelData;
    public SpinWheelData? spinData;
}
