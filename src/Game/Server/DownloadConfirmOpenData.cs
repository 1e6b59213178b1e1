using Game.Ui;

namespace Game.Server;

public class DownloadConfirmOpenData : OpenDataPopup
{
    /// <summary>Bytes to download.</summary>
    public long size;

    public Action? readyAction;
}
