namespace Game.Ui;

public class AwardsConfirmOpenData : OpenDataPopup
{
    /// <summary>Done if the player leaves his awards behind.</summary>
    public Action? action;
}
