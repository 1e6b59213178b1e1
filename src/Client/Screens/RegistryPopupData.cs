namespace Client;

/// <summary>Lists the open screens, and finds out which of them should be visible.</summary>
public class RegistryPopupData
{
    /// <summary>All open screens except the forced ones, newest first.</summary>
    internal List<PopupLoadData> Stack { get; } = [];

    /// <summary>Newest first.</summary>
    internal List<PopupLoadData> Forced { get; } = [];

    /// <summary>Closed full-screen screens, which stay visible until the next one is ready.</summary>
    internal List<PopupLoadData> Closed { get; } = [];

    public PopupLoadData? Loading => Stack.Find(static entry => entry.IsLoading);

    public PopupLoadData? Get(PopupType kind) => Stack.Find(entry => entry.Config.popupType == kind);

    public PopupLoadData? GetForce(PopupType kind) => Forced.Find(entry => entry.Config.popupType == kind);

    public Popup? GetPopup(PopupType kind) => (Get(kind) ?? GetForce(kind))?.popup;

    public T? GetPopup<T>() where T : Popup => Stack.Find(entry => entry.popup?.GetType() == typeof(T))?.popup as T;

    public List<PopupLoadData> GetDataPopups(PopupType kind) =>
        [.. Stack.Concat(Forced).Where(entry => entry.Config.popupType == kind)];

    public List<Popup> GetPopups(PopupType kind) => [.. GetDataPopups(kind).Select(entry => entry.popup).OfType<Popup>()];

    /// <summary>The screen, and the dialogs that were opened above it.</summary>
    internal List<PopupLoadData> WithDialogs(PopupLoadData screen) => Stack
        .Take(Stack.IndexOf(screen))
        .Reverse()
        .TakeWhile(static entry => !entry.Config.isFullScreen)
        .Where(entry => entry.Config.popupGroupType == screen.Config.popupGroupType)
        .Append(screen)
        .ToList();

    /// <summary>The full-screen screen that should be visible, and the dialog above it, if any.</summary>
    internal (PopupLoadData? FullScreen, PopupLoadData? Top) GetShown()
    {
        var full = GetHighest(fullScreen: true);
        var top = GetHighest(fullScreen: false);
        if (full == null || top == null)
            return (full, top);
        var rank = top.Config.popupGroupType.CompareTo(full.Config.popupGroupType);
        var isAbove = rank > 0 || (rank == 0 && Stack.IndexOf(top) < Stack.IndexOf(full));
        return (full, isAbove ? top : null);
    }

    /// <summary>
    /// The screen to load next: first those that are kept hidden, beginning with the oldest, then the visible ones. Null if all
    /// are loaded.
    /// </summary>
    internal PopupLoadData? GetNext(PopupLoadData? fullScreen, PopupLoadData? top)
    {
        if (Stack.FindLast(IsKeptHidden) is { } kept)
            return kept;
        if (top is { IsLoaded: false })
            return top;
        return fullScreen is { IsLoaded: false } ? fullScreen : null;

        bool IsKeptHidden(PopupLoadData entry) =>
            !entry.IsLoaded && entry.Config.popupRecallType == PopupRecallType.HIDE && entry != fullScreen && entry != top;
    }

    /// <summary>The newest screen of the highest group.</summary>
    private PopupLoadData? GetHighest(bool fullScreen) => Stack
        .Where(entry => entry.Config.isFullScreen == fullScreen)
        .MaxBy(static entry => entry.Config.popupGroupType);
}
