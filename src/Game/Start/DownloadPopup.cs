namespace Game;

/// <summary>The loader scene's screen: shows how much of the configuration, and then of new art, has arrived.</summary>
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
        // Most starts fetch nothing, and need no bar.
        downloadConfigSlider?.Active = done < 1;
        Misc.setProgress(downloadConfigSlider, done, 1);
    }
}

public class DownloadProgressOpenData : OpenDataPopup
{
    public LoaderController? loaderController;
}
