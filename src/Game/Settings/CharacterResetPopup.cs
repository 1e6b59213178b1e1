namespace Game;

/// <summary>Asks before the hero begins again with nothing.</summary>
public class CharacterResetPopup : Popup
{
    protected override string ScreenName => "CharResetPopup";

    /// <summary>The input is locked until the server has answered, whatever it says. Then the game starts anew.</summary>
    public void Reset()
    {
        PopupManager.Instance.ClosePopup(PopupType.SETTINGS);
        closePopup();
        networkController?.doRequest("resetProfile", "main/reset_profile");
    }
}
