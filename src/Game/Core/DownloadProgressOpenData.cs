using Game.Ui;

namespace Game.Core;

public class DownloadProgressOpenData : OpenDataPopup
{
    public LoaderController? loaderController;
}
