namespace Game;

/// <summary>
/// The main screen, to which the player comes back from everywhere. Each time it is shown it brings everything on it up to
/// date: names and numbers, locks, countdowns, red dots, the hero and the place where he stands.
/// </summary>
public partial class MainPopup : Popup
{
    public Button buttonCharacter = null!;
    public Button buttonWorkshop = null!;
    public EventMainButton buttonWheel = null!;
    public TournamentMainButton buttonTour = null!;
    public Button buttonCampaing = null!;

    /// <summary>Keeps taps away while the buttons come in, as they pass each other's places.</summary>
    public Node arriving = null!;

    public TopBarMain topBarMain = null!;
    public EnergyItem energyItem = null!;
    public TimerItem jewelryTimer = null!;
    public TimerItem workshopTimer = null!;

    public ClanMainButton clan => Node.Get<ClanMainButton>()!;

    /// <summary>The player's energy between two answers.</summary>
    public EnergyData GetMainEnergyData => energyItem.getEnergyData;

    private static ProfileData profile => AppData.profileData.profile;

    public override void OnShow()
    {
        arriving.Active = true;
        UpdateProfile();
        checkGuide();
        OnReturnToMainAppAction();
        ShowHero();
        ShowCampaign();
        networkController?.CatchUp();
    }

    public void UpdateProfile()
    {
        topBarMain.updateBar();
        updateButtons();
    }

    protected override void OnCreate()
    {
        this.Listen("profileLevelChanged", _ =>
        {
            UpdateProfile();
            PopupManager.Instance.ClosePopup(PopupType.SHOP);
        });
        this.Listen<ResourcesEventParam>("onResourcesUpdate", OnResourcesUpdate);
        this.Listen("updateTopBar", _ => topBarMain.updateBar());
        this.Listen(JsonLocalization.Instance.LocalizationChanged, () =>
        {
            updateButtons();
            ShowCampaign();
        });
    }

    /// <summary>The counters follow by themselves; the profile keeps the same balances as the wallet.</summary>
    private static void OnResourcesUpdate(ResourcesEventParam changed)
    {
        if (changed.resType == Const.RES_RUBY) profile.ruby = changed.value;
        else if (changed.resType == Const.RES_COINS) profile.coins = changed.value;
    }
}
