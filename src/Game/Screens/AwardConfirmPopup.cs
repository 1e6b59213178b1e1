namespace Game;

/// <summary>Asks before awards are left behind.</summary>
public class AwardConfirmPopup : Popup
{
    protected override string ScreenName => "ConfirmPopup";

    public void onExitClick()
    {
        popupData?.Get<AwardsConfirmOpenData>()?.action?.Invoke();
        Close();
    }
}

public class AwardsConfirmOpenData : OpenDataPopup
{
    /// <summary>Done if the player leaves his awards behind.</summary>
    public Action? action;
}
