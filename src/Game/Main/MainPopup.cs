namespace Game;

/// <summary>
/// The main screen, to which the player comes back from everywhere. Each time it is shown it brings everything on it up to
/// date: names and numbers, locks, countdowns, red dots, the hero and the place where he stands.
/// </summary>
public partial class MainPopup : GorvinsPopup
{
    public Button buttonCharacter = null!;
    public Button buttonWorkshop = null!;
    public Button buttonClan = null!;
    public Button buttonClanChest = null!;
    public EventMainButton buttonWheel = null!;
    public Button buttonCampaing = null!;

    public TopBarMain topBarMain = null!;
    public EnergyItem energyItem = null!;
    public TimerItem jewelryTimer = null!;
    public TimerItem workshopTimer = null!;

    private MainController? _mainController;
    private bool isInit;

    /// <summary>The player's energy between two answers.</summary>
    public EnergyData GetMainEnergyData => energyItem.getEnergyData;

    private static ProfileData profile => AppData.profileData.profile;

    public override void OnLoad()
    {
        if (!isInit)
        {
            isInit = true;
            _mainController = Scenes.Find<MainController>();
            EventManager.StartListening("profileLevelChanged", ProfileLevelChanged);
            EventManager.StartListening("onResourcesUpdate", OnResourcesUpdate);
            EventManager.StartListening("updateTopBar", UpdateTopBar);
            JsonLocalization.Instance.LocalizationChanged.Add(OnLanguageChange);
        }
        CompleteLoad();
    }

    public override void OnShow()
    {
        UpdateProfile();
        checkGuide();
        OnReturnToMainAppAction();
        ShowHero();
        ShowCampaign();
    }

    public void UpdateProfile()
    {
        topBarMain.updateBar();
        updateButtons();
    }

    protected override void OnDestroy()
    {
        EventManager.StopListening("profileLevelChanged", ProfileLevelChanged);
        EventManager.StopListening("onResourcesUpdate", OnResourcesUpdate);
        EventManager.StopListening("updateTopBar", UpdateTopBar);
        JsonLocalization.Instance.LocalizationChanged.Remove(OnLanguageChange);
    }

    private void OnLanguageChange()
    {
        updateButtons();
        ShowCampaign();
    }

    private void ProfileLevelChanged(ISimpleEventParam? evtParam)
    {
        UpdateProfile();
        PopupManager.Instance.ClosePopup(PopupType.SHOP);
    }

    /// <summary>The counters follow by themselves; the profile keeps the same balances as the wallet.</summary>
    private void OnResourcesUpdate(ISimpleEventParam? evtParam)
    {
        if (evtParam is not ResourcesEventParam changed) return;
        if (changed.resType == Const.RES_RUBY) profile.ruby = changed.value;
        else if (changed.resType == Const.RES_COINS) profile.coins = changed.value;
    }

    private void UpdateTopBar(ISimpleEventParam? evtParam)
    {
        if (evtParam is not TopBarEventParam { nick: { Length: > 0 } nick }) return;
        profile.nick = nick;
        topBarMain.updateBar();
    }
}
