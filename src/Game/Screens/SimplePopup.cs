namespace Game;

/// <summary>A screen that can ask the server for its data when it is opened, and announces its state.</summary>
public class SimplePopup : Popup
{
    private string buffer = "";
    private PopupStates currentState;

    public PopupTypes popupType = PopupTypes.Screen;

    /// <summary>What is requested when the screen loads, if anything. The answer comes under the node's name and "Data".</summary>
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
            Announce(value, isScreen: popupType == PopupTypes.Screen);
        }
    }

    public override void OnLoad()
    {
        Node.Name = GetPopupType() + "Popup";
        Init();
        CompleteLoad();
    }

    public void Init()
    {
        if (requestUrl.Length > 0) NetworkController.Instance?.doRequest(Node.Name + "Data", requestUrl);
    }

    public override void closePopup(Node? sender = null)
    {
        onClosePopup();
        state = PopupStates.Close;
        Close();
    }

    protected override void OnCreate()
    {
        if (listenNetworkData) EventManager.StartListening("onDataReceived", onDataReceived);
        state = requestUrl.Length > 0 ? PopupStates.Init : PopupStates.Show;
    }

    protected override void OnStart()
    {
        if (requestUrl.Length == 0) state = PopupStates.Show;
    }

    protected override void OnDestroy()
    {
        if (listenNetworkData) EventManager.StopListening("onDataReceived", onDataReceived);
    }

    protected virtual void onDataReceived(ISimpleEventParam? evtParam) { }

    protected virtual void onClosePopup() { }

    protected virtual void onDataBufferChanged() { }
}
