namespace Game;

/// <summary>Asks before a screen is left on which awards still lie. They come along.</summary>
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
    /// <summary>Done if the player leaves.</summary>
    public Action? action;
}
