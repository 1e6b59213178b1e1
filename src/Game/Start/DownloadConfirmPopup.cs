namespace Game;

/// <summary>Asks before new drawings are downloaded.</summary>
public class DownloadConfirmPopup : Popup
{
    public Label? sizeText;

    /// <summary>Formats a size in whole megabytes, rounded up.</summary>
    public static string Size(long bytes) => $"{(bytes + (1 << 20) - 1) >> 20}MB";

    public override void OnLoad()
    {
        sizeText?.Text = Size(popupData?.Get<DownloadConfirmOpenData>()?.size ?? 0);
        StatDevToDev.CustomEvent("showUpdatePopup", 1);
        CompleteLoad();
    }

    public void onUpdateClick()
    {
        StatDevToDev.CustomEvent("updatePopup_UpdateButtonClicked", 1);
        popupData?.Get<DownloadConfirmOpenData>()?.readyAction?.Invoke();
        Close();
    }
}

public class DownloadConfirmOpenData : OpenDataPopup
{
    /// <summary>Bytes to download.</summary>
    public long size;

    public Action? readyAction;
}
