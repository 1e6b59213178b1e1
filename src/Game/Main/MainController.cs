namespace Game;

/// <summary>
/// The main scene's controller: loads the profile, opens the main screen and what the player has to see first, and
/// asks the server for what more than one screen needs.
/// </summary>
public partial class MainController : Component
{
    /// <summary>The screen that the next profile load opens over the main screen.</summary>
    public static PopupType fistOpenPopup;

    private const string MainMusic = "Music/Music_main";

    /// <summary>The first profile is there.</summary>
    public bool initialized { get; private set; }

    private static string OwnLanguage => Config.getLanguageName(LocalStorageController.getLanguage());

    /// <summary>Asks for offers that help out, a moment after the player was short of something.</summary>
    public void checkNewOffers(string resources)
    {
        if (resources.Length == 0) return;
        Run(async steps =>
        {
            await steps.Seconds(3);
            Ask("offersCheckData", "main/low_resources", new() { ["resources"] = resources });
        });
    }

    public void updateMyEnergy() => Ask("updateMyEnergy", "main/get_my_energy");

    public void updateMyPlayerParams() => Ask("updateMyPlayerParams", "hero/get_player_params");

    protected override void OnCreate()
    {
        this.ListenToAnswer("profileData", answer => updateProfileData(answer.dataBuffer));
        this.ListenToAnswer("reloadMain", static _ => LoadProfile());
        // The server remembers the player's language. Its texts may lie here since long ago.
        this.ListenToAnswer("session", static _ => JsonLocalization.Instance.switchLanguage(OwnLanguage));
        this.ListenToAnswer("resetProfile", static _ => BeginAnew());
        this.ListenToAnswer("characterChooseFData", _ => BeginAs("gorvin_f"));
        this.ListenToAnswer("characterChooseMData", _ => BeginAs("gorvin"));

        this.Listen<PopupEventParam>("onPopupOpen", onPopupOpen);
        this.Listen<SimpleEventParam>("onDynamicLinkReceived", onDynamicLinkReceived);
        this.Listen("onPremiumChange", _ => updatePremiumCoroutine());
        this.Listen<ForeverBuffEventParam>("updateForeverBuffs", static buff =>
            AppData.profileData.forever_buffs?.SetValue(buff.buffName, buff.buyCount));
    }

    protected override void OnDestroy()
    {
        EventHolder<TopDailyData>.Remove(UpdataTopDailyData);
        LocalStorageController.settings.Flush();
    }

    protected override void OnStart()
    {
        PopupManager.Instance.Construct();
        JsonLocalization.Instance.Language = OwnLanguage;
        Run(getGameData);
    }

    private static void LoadProfile() => NetworkController.Instance?.doRequest("profileData", "main");

    /// <summary>The player goes on while these are under way.</summary>
    private static void Ask(string name, string path, Dictionary<string, string>? form = null) =>
        NetworkController.Instance?.DoBackgroundRequest(name, path, form);

    private async Task getGameData(Steps steps)
    {
        if (Node.Get<FireBase>() is { } services)
        {
            while (!services.initialized) await steps.NextFixedStep();
            services.checkSilentAwailable();
            Log.Info($"allowSilentSignIn: {services.allowSilentSignIn}");
        }
        LoadProfile();
    }

    private static void BeginAnew()
    {
        LocalStorageController.deleteSettings();
        _ = Scenes.Load("MainScene");
    }

    /// <summary>A new player has chosen his hero.</summary>
    private void BeginAs(string skin)
    {
        AppData.profileData.profile.skin = skin;
        Screens.CloseAll();
        AssetBundleReady();
        GuideNewHero();
    }
}
