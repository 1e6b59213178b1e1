namespace Client;

public class NoSpaceOpenData : OpenDataPopup
{
    /// <summary>Missing space, in bytes.</summary>
    public long size;

    public Action? readyAction;
}
