namespace Game;

/// <summary>
/// The loader scene's screen. It shows the progress of the downloads: first the configuration, then new drawings.
/// </summary>
public class DownloadPopup : Popup
{
    public Node? downloadConfigSlider;

    public override void OnLoad()
    {
        downloadConfigSlider?.Active = false;
        popupData?.Get<DownloadProgressOpenData>()?.loaderController?.PercentDownloadAction = ShowProgress;
        AssetBundlesController.Instance.PercentDownloadAction = ShowProgress;
        CompleteLoad();
    }

    private void ShowProgress(float done)
    {
        // The bar is hidden at first, as most starts download nothing.
        downloadConfigSlider?.Active = done < 1;
        Misc.setProgress(downloadConfigSlider, done, 1);
    }
}

public class DownloadProgressOpenData : OpenDataPopup
{
    public LoaderController? loaderController;
}
