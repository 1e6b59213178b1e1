using Engine.Animation;

namespace Game;

/// <summary>
/// The base of every screen: the component on the root of a screen's layout. A screen is created hidden, loads in
/// <see cref="OnLoad"/>, and is then shown, hidden and shown again until it is closed.
/// </summary>
public class Popup : Component
{
    /// <summary>Whether a dialog gets a dark backdrop that keeps taps from what lies behind.</summary>
    public bool isDarkening = true;

    public PopupContainerType containerType;

    /// <summary>The entry that manages this screen; none for one that the framework doesn't know.</summary>
    public PopupLoadData? popupData;

    /// <summary>The height that the layout gives the dialog, once it was shrunk.</summary>
    private float fullHeight;

    /// <summary>By this name others know the screen, when it is announced and on the paths of the guide.</summary>
    protected virtual string ScreenName => GetType() == typeof(Popup) ? Node.Name : GetType().Name;

    /// <summary>Whether everybody is told when the screen appears and when the player closes it.</summary>
    protected virtual bool IsAnnounced => true;

    /// <summary>What the Escape key presses.</summary>
    protected virtual Node? BackButton => Node.Find("Close") ?? Node.Find("Back");

    // What the scene has for its screens.

    protected static NetworkController? networkController => NetworkController.Instance;

    protected static HintsController? hintsController => HintsController.Instance;

    protected static SoundManager? soundManager => SoundManager.Instance;

    protected static IndicatorsManager? indicatorsManager => IndicatorsManager.Instance;

    /// <summary>Each time the screen becomes visible after a load or after having been hidden.</summary>
    public virtual void OnShow() { }

    /// <summary>It still moves, and whoever wants to say something about it waits.</summary>
    public virtual bool IsArriving => Node.Get<Animator>() is { State.Length: > 0 };

    /// <summary>
    /// The load step, once, while the screen is still hidden. An override reads its open data, may ask the server, and
    /// ends now or later with <see cref="CompleteLoad"/>: until then nothing else loads.
    /// </summary>
    public virtual void OnLoad() => CompleteLoad();

    /// <summary>The screen was opened again, with new open data.</summary>
    public virtual void OnUpdateData() { }

    /// <summary>Makes the dialog lower if the cells in its list leave room. The list may change.</summary>
    protected void ShrinkToFit(Node list)
    {
        if (fullHeight == 0) fullHeight = Node.Height;
        Node.Height = fullHeight;
        Node.Height -= MathF.Max(0, list.Parent!.Height - list.Get<Grid>()!.Measure(list.Width).Y);
    }

    public void Close(bool forced = false) => Close(PopupType.NONE, forced);

    /// <summary>
    /// Closes the screen and opens another one. A full-screen one stays visible until the next is ready, unless
    /// <paramref name="forced"/>.
    /// </summary>
    public void Close(PopupType openType, bool forced = false)
    {
        if (popupData != null) popupData.Loader.ClosePopup(popupData, openType, forced);
        else Node.Destroy();
    }

    /// <summary>What close buttons call.</summary>
    public virtual void closePopup(Node? sender = null)
    {
        if (IsAnnounced) Announce(PopupStates.Close);
        Close();
    }

    /// <summary>
    /// What the Escape key does: the same as the close button, if it could be tapped now. False if the screen has none.
    /// </summary>
    public virtual bool GoBack()
    {
        if (BackButton?.Get<Button>() is not { Node.IsShown: true } button) return false;
        if (Pointer.Find(button.Node.WorldPosition) == button) button.Press();
        return true;
    }

    public void CompleteLoad() => popupData?.Loader.CompleteLoadPopup(popupData);

    public ConfigPopup? GetPopupConfig() => popupData?.Config;

    public PopupType GetPopupType() => popupData?.Config.popupType ?? PopupType.NONE;

    /// <summary>The framework takes the screen over, before its load step.</summary>
    internal void Attach(PopupLoadData entry)
    {
        popupData = entry;
        if (!entry.IsNotDestroy) Node.Name = ScreenName;
    }

    /// <summary>The screen is seen, after a load or after having been hidden. <see cref="OnShow"/> comes next.</summary>
    internal void Appear()
    {
        if (IsAnnounced) Announce(PopupStates.Show);
    }

    protected void Announce(PopupStates state) =>
        EventManager.TriggerEvent("onPopupOpen", new PopupEventParam { state = state, popup = Node, isScreen = GetPopupConfig() is not { isFullScreen: false } });

    /// <summary>Layouts use it too: <c>click="Open(SHOP)"</c>.</summary>
    public PopupLoadData? Open(PopupType kind, IOpenDataPopup? openData = null) => popupData?.Loader.OpenPopup(kind, openData);
}

public enum PopupStates { Init = 0, Show = 1, Close = 2 }

/// <summary>The layer that a screen is placed in; the layer's node has the same name.</summary>
public enum PopupContainerType { Default, Campaing, Guide, Screen, System }
