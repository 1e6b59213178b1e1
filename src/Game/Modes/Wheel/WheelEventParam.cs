namespace Game;

/// <summary>"onEventWheel": how the parts of the wheel's screen hear of a spin. Its names are "init", "spinStart" and "spinEnd".</summary>
public class WheelEventParam : ISimpleEventParam
{
    public string name = "";

    /// <summary>Spins towards the next bonus.</summary>
    public int id;

    /// <summary>What the spin has brought for the next one: 0 doubles its prize, 1 makes it free, 2 leaves rare prizes only; -1 for nothing.</summary>
    public int bonusId = -1;

    public EventWheelData? wheelData;
    public SpinWheelData? spinData;
}
