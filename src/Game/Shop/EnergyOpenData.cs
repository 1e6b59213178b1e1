namespace Game;

/// <summary>Opens the energy screen; the buffer holds the record of the player's energy.</summary>
public class EnergyOpenData : OpenDataPopup
{
    public string sender = "";
}
