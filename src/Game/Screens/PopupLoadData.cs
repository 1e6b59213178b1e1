namespace Game;

/// <summary>An open screen in the books of the loader. Its instance comes and goes; the entry stays until it is closed.</summary>
public class PopupLoadData(ConfigPopup config, LoaderPopup loader, IOpenDataPopup? openData)
{
    public ConfigPopup Config { get; } = config;

    public LoaderPopup Loader { get; } = loader;

    public IOpenDataPopup? OpenData { get; internal set; } = openData;

    /// <summary>The instance, while there is one.</summary>
    public Popup? popup { get; internal set; }

    /// <summary>The screen belongs to the scene and is never destroyed by the framework.</summary>
    public bool IsNotDestroy { get; internal set; }

    /// <summary>The load step has begun and not yet ended.</summary>
    public bool IsLoading { get; internal set; }

    public bool IsLoaded { get; internal set; }

    /// <summary>The screen has been told that it is shown.</summary>
    internal bool HasAfterLoad { get; set; }

    /// <summary>New open data came while the screen was hidden.</summary>
    internal bool HasUpdateOpenData { get; set; }

    /// <summary>The screen's node with its backdrop, if it has one.</summary>
    internal Node? Frame { get; set; }

    internal double LoadStart { get; set; }

    /// <summary>The open data if it is of this type.</summary>
    public T? Get<T>() where T : class => OpenData as T;

    /// <summary>
    /// What the load step waits for won't come (a request failed): the screen is closed, so that the player can go on.
    /// Does nothing once the screen is loaded.
    /// </summary>
    public void FailLoad() => Loader.FailLoad(this);
}
