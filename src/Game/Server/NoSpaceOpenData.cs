using Game.Ui;

namespace Game.Server;

public class NoSpaceOpenData : OpenDataPopup
{
    /// <summary>Bytes that are missing.</summary>
    public long size;

    public Action? readyAction;
}
