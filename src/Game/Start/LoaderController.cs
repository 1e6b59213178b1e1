using System.Globalization;

namespace Game;

/// <summary>
/// The way from nothing to the main scene, at the start and after every restart: fresh configuration, the player's
/// consent, a client that is new enough. Each step calls the next one.
/// </summary>
public partial class LoaderController : Component
{
    /// <summary>A start that takes more seconds is reported.</summary>
    private const float LongestLoad = 120;

    /// <summary>Is told which part of the configuration has arrived, from 0 to 1.</summary>
    public Action<float>? PercentDownloadAction { get; set; }

    /// <summary>Versions are compared in single precision, as the files hold them: otherwise 1.01 would be below 1.01.</summary>
    internal static bool isOlderThan(float version) => float.Parse(Const.appVersion, CultureInfo.InvariantCulture) < version;

    protected override void OnStart()
    {
        ApplicationPause.Instance.Initialization();
        _ = StatDevToDev.Instance; // begins a session of the analytics
        PopupManager.Instance.Construct();
        PopupManager.Instance.OpenFromScena(PopupType.DOWNLOAD, Node.FindBelow<DownloadPopup>(), new DownloadProgressOpenData { loaderController = this });
        SoundManager.Instance?.PlayMusic("Music/Music_Welcome", loop: true);
        LocalStorageController.startSession();
        AppSettings.Open(LocalStorageController.folder);
        LogOutputHandler.Instance.startOnHangupLogs("LoadingConfigs", LongestLoad);
        StartLoadConfigFiles();
    }

    private void CompleteLoad()
    {
        LogOutputHandler.Instance.stopOnHangupLogs();
        SaveHashData();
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
        LocalStorageController.settings.Flush();
        CheckAppVersion();
    }

    private void CheckAppVersion()
    {
        var oldest = AppSettings.appState.android;
        Log.Info($"App version: {Const.appVersion}, min version: {oldest}");
        if (isOlderThan(oldest)) PopupManager.Instance.OpenForce(PopupType.NEW_VERSION);
        else CheckAssetBundle();
    }

    private static void CheckAssetBundle()
    {
        LogOutputHandler.Instance.startOnHangupLogs("LoadingAssetBundles", LongestLoad);
        AssetBundlesController.Instance.Init(static () =>
        {
            LogOutputHandler.Instance.stopOnHangupLogs();
            _ = Scenes.Load("MainScene");
        });
    }
}
