namespace Game;

/// <summary>A screen that can request its data when it opens, and announces its state.</summary>
public class SimplePopup : Popup
{
    private string buffer = "";
    private PopupStates currentState;

    /// <summary>
    /// The server path requested when the screen loads; "" for none. The answer has the node's name, followed by "Data".
    /// </summary>
    public string requestUrl = "";

    public bool listenNetworkData;

    public string dataBuffer
    {
        get => buffer;
        set
        {
            buffer = value;
            onDataBufferChanged();
        }
    }

    public PopupStates state
    {
        get => currentState;
        set
        {
            currentState = value;
            Announce(value);
        }
    }

    protected override string ScreenName => GetPopupType() + "Popup";

    /// <summary><see cref="state"/> announces it instead, as the data may arrive later.</summary>
    protected override bool IsAnnounced => false;

    public override void OnLoad()
    {
        Init();
        CompleteLoad();
    }

    public void Init()
    {
        if (requestUrl.Length > 0)
            NetworkController.Instance?.doRequest(Node.Name + "Data", requestUrl);
    }

    public override void closePopup(Node? sender = null)
    {
        onClosePopup();
        state = PopupStates.Close;
        Close();
    }

    protected override void OnCreate()
    {
        if (listenNetworkData)
            this.Listen("onDataReceived", onDataReceived);
        state = requestUrl.Length > 0 ? PopupStates.Init : PopupStates.Show;
    }

    protected override void OnStart()
    {
        if (requestUrl.Length == 0)
            state = PopupStates.Show;
    }

    protected virtual void onDataReceived(ISimpleEventParam? evtParam) { }

    protected virtual void onClosePopup() { }

    protected virtual void onDataBufferChanged() { }
}
