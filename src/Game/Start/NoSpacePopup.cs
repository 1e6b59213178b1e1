namespace Game;

/// <summary>The disk is too full for a download. It is looked at again when the player has made room.</summary>
public class NoSpacePopup : Popup
{
    public Label? sizeText;

    public override void OnLoad()
    {
        StatDevToDev.CustomEvent("showNoSpacePopup", 1);
        OnUpdateData();
        CompleteLoad();
    }

    public override void OnUpdateData() => sizeText?.Text = DownloadConfirmPopup.Size(popupData?.Get<NoSpaceOpenData>()?.size ?? 0);

    /// <summary>Closes first: the check may open this screen again.</summary>
    public void onAgreeClick()
    {
        var check = popupData?.Get<NoSpaceOpenData>()?.readyAction;
        Close();
        check?.Invoke();
    }
}

public class NoSpaceOpenData : OpenDataPopup
{
    /// <summary>Bytes that are missing.</summary>
    public long size;

    public Action? readyAction;
}
