namespace Game;

/// <summary>Tells the player that the disk is too full for the game to go on. When he has freed space, it tries again.</summary>
public class NoSpacePopup : Popup
{
    public Label? sizeText;

    public override void OnLoad()
    {
        StatDevToDev.CustomEvent("showNoSpacePopup", 1);
        OnUpdateData();
        CompleteLoad();
    }

    public override void OnUpdateData() =>
        sizeText?.Text = DownloadConfirmPopup.Size(popupData?.Get<NoSpaceOpenData>()?.size ?? 0);

    /// <summary>Closes first, as the check may open this screen again.</summary>
    public void onAgreeClick()
    {
        var check = popupData?.Get<NoSpaceOpenData>()?.readyAction;
        Close();
        check?.Invoke();
    }
}
