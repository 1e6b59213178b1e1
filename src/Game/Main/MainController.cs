namespace Game;

/// <summary>
/// The main scene's controller: loads the profile, opens the main screen and what the player has to see first, and
/// afterwards hears what no single screen answers for.
/// </summary>
public partial class MainController : Component
{
    /// <summary>The screen that the next profile load opens over the main screen.</summary>
    public static PopupType fistOpenPopup;

    private const string MainMusic = "Music/Music_main";

    private readonly (string Name, Action<ISimpleEventParam?> Listener)[] listeners;
    private bool initialized;

    public MainController() => listeners =
    [
        ("onDataReceived", onDataReceived),
        ("onPopupOpen", onPopupOpen),
        ("onClanDataChanged", onClanDataChanged),
        ("onClanNotification", onClanNotification),
        ("updateForeverBuffs", updateForeverBuffs),
        ("onPremiumChange", _ => updatePremiumCoroutine()),
        ("onDynamicLinkReceived", onDynamicLinkReceived),
    ];

    private static string OwnLanguage => Config.getLanguageName(LocalStorageController.getLanguage());

    protected override void OnCreate()
    {
        foreach (var (name, listener) in listeners) EventManager.StartListening(name, listener);
    }

    protected override void OnDestroy()
    {
        foreach (var (name, listener) in listeners) EventManager.StopListening(name, listener);
        EventHolder<TopDailyData>.Remove(UpdataTopDailyData);
        LocalStorageController.settings.Flush();
    }

    protected override void OnStart()
    {
        PopupManager.Instance.Construct();
        JsonLocalization.Instance.Language = OwnLanguage;
        Run(getGameData);
    }

    private async Task getGameData(Steps steps)
    {
        if (Node.Get<FireBase>() is { } services)
        {
            while (!services.initialized) await steps.NextFixedStep();
            services.checkSilentAwailable();
            Log.Info($"allowSilentSignIn: {services.allowSilentSignIn}");
        }
        loadProfile();
    }

    private static void loadProfile() => NetworkController.Instance?.doRequest("profileData", "main");

    /// <summary>The player goes on while these are under way.</summary>
    private static void Ask(string name, string path, Dictionary<string, string>? form = null) =>
        NetworkController.Instance?.doBackgroundRequest(name, path, form);

    private static void updateForeverBuffs(ISimpleEventParam? evtParam)
    {
        if (evtParam is ForeverBuffEventParam buff) AppData.profileData.forever_buffs?.SetValue(buff.buffName, buff.buyCount);
    }
}
