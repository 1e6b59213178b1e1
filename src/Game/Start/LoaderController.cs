using System.Globalization;

namespace Game;

/// <summary>
/// Leads from the start, or a restart, to the main scene: up-to-date configuration, the player's consent to the privacy policy, a
/// version that isn't too old, and new drawings. Each step calls the next one.
/// </summary>
public partial class LoaderController : Component
{
    /// <summary>Seconds after which a step is reported to the server as hanging.</summary>
    private const float MaxStepSeconds = 120;

    /// <summary>Called with the share of the configuration files that are downloaded, from 0 to 1.</summary>
    public Action<float>? PercentDownloadAction { get; set; }

    /// <summary>
    /// Compares in single precision, as the configuration's records hold versions. Otherwise the same version could seem older.
    /// </summary>
    internal static bool IsOlderThan(float version) => float.Parse(Const.appVersion, CultureInfo.InvariantCulture) < version;

    protected override void OnStart()
    {
        ApplicationPause.Instance.Initialization();
        MainController.fistOpenPopup = PopupType.NONE;
        _ = StatDevToDev.Instance; // begins a session of the analytics
        PopupManager.Instance.Construct();
        PopupManager.Instance.OpenFromScena(
            PopupType.DOWNLOAD, Node.FindBelow<DownloadPopup>(), new DownloadProgressOpenData { loaderController = this });
        SoundManager.Instance?.PlayMusic("Music/Music_Welcome", loop: true);
        LocalStorageController.StartSession();
        AppSettings.Open(LocalStorageController.folder);
        LogOutputHandler.Instance.startOnHangupLogs("LoadingConfigs", MaxStepSeconds);
        StartLoadConfigFiles();
    }

    private void CompleteLoad()
    {
        LogOutputHandler.Instance.stopOnHangupLogs();
        SaveHashData();
        Config.setLocaleDownloaded(true);
        JsonLocalization.Instance.Language = Config.getLanguageName(LocalStorageController.getLanguage());
        CheckPrivacyPolicy();
    }

    private void CheckPrivacyPolicy()
    {
        if (LocalStorageController.settings.GetInt("PrivacyPolicyState") != 0)
        {
            CheckAppVersion();
            return;
        }
        StatDevToDev.CustomEvent("showPrivacyPolicyPopup", 1);
        PopupManager.Instance.Open(PopupType.PRIVACY_POLICY, new PrivacyPolicyOpenData { confirmAction = ConfirmPrivacyPolicy });
    }

    private void ConfirmPrivacyPolicy()
    {
        StatDevToDev.CustomEvent("confirmPrivacyPolicy", 1);
        LocalStorageController.settings.Set("PrivacyPolicyState", 1);
        CheckAppVersion();
    }

    private void CheckAppVersion()
    {
        var oldest = AppSettings.appState.android;
        Log.Info($"App version: {Const.appVersion}, min version: {oldest}");
        if (IsOlderThan(oldest))
            PopupManager.Instance.OpenForce(PopupType.NEW_VERSION);
        else
            CheckAssetBundle();
    }

    private static void CheckAssetBundle()
    {
        LogOutputHandler.Instance.startOnHangupLogs("LoadingAssetBundles", MaxStepSeconds);
        AssetBundlesController.Instance.Init(static () =>
        {
            LogOutputHandler.Instance.stopOnHangupLogs();
            _ = Scenes.Load("MainScene");
        });
    }
}
