namespace Game;

/// <summary>
/// Opens the energy screen. The buffer holds an <see cref="EnergyData"/>, or "" for the energy that the main screen shows.
/// </summary>
public class EnergyOpenData : OpenDataPopup
{
    public string sender = "";
}
