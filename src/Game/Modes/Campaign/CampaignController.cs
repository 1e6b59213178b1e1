using static Game.DuelOpenData;

namespace Game;

/// <summary>
/// The map of the campaign: one long road through all places, on which the player fights level by level. What he has won is
/// added to it before his eyes when he comes back from a fight.
/// </summary>
public partial class CampaignController : Popup, IGuidedScreen
{
    /// <summary>The picture is so high; higher windows enlarge it.</summary>
    private const float PictureHeight = 720;

    /// <summary>The map below the header.</summary>
    public Node map = null!;

    public Scroller scroller = null!;

    /// <summary>The episodes, one after the other.</summary>
    public Node container = null!;

    public Button timeMachineButton = null!;
    public Label starsText = null!;

    public CampaignData CampaignData { get; private set; } = new();

    /// <summary>The stars of all main levels.</summary>
    public int starsCollected { get; private set; }

    /// <summary>The last main level that the player has reached.</summary>
    public CampaignItem? currentItem { get; private set; }

    /// <summary>The main level that comes next; none when all are won.</summary>
    public CampaignItem? currentCampaignItem { get; private set; }

    public List<CampaignItem> CampaignItems => AppSettings.campaignList.Levels(CampaignData.timemachine);

    protected override string ScreenName => "CampaignPopup";

    public override void OnLoad()
    {
        this.ListenToAnswer("campaignData", answer =>
        {
            // It may be there already, and only have news.
            var isShown = Node.Shown;
            InitPopup(answer.Read<CampaignData>());
            CompleteLoad();
            if (isShown) Arrive();
        });
        this.ListenToAnswer("timemachineJump", answer => InitPopup(answer.Read<CampaignData>()));
        this.ListenToAnswer("buyOpponentWeaking", answer =>
        {
            if (answer.Read<WeakingBuyData>().done) CampaignData.batt_wopp_base = 1;
        });
        this.Listen("onCampaignBuyAllStars", static _ => Ask());
        this.Listen<ElementClickEventParam>("onElementClick", click =>
        {
            if (Working) ShowDuelPopup(click.name);
        });
        FitMap();
        Ask();
    }

    public override void OnShow()
    {
        indicatorsManager?.setIndicatorState("campaign", false);
        Arrive();
    }

    /// <summary>What a tap on the map means: a level, or the chest beside one.</summary>
    public void ShowDuelPopup(string levelName)
    {
        if (levelName.Length == 0) return;
        var level = CampaignItems.Find(level => level.id == levelName);
        if (IsLocked(level))
        {
            Hint("Intro.Hint");
            return;
        }
        if (level == null)
        {
            Open(PopupType.CHEST_INFO, new ChestInfoOpenData { chestType = levelName });
            return;
        }
        var entry = Entry(level);
        if (entry is not { can_play: true }) Hint("Popup.Campaign.Hint_low_level");
        else if (level.IsBonus && entry.finished) Hint("Popup.Campaign.Hint_bonus_completed");
        else if (level.IsBonus && entry.open_prcnt < 100) Hint("Popup.Campaign.Hint_bonus_low_stars", entry.stars_need);
        else StartFight(level);
    }

    public void TimeMachineButton()
    {
        if (allowLevelOnly != 0 || isBackButtonOnly) Hint("Intro.Hint");
        else Open(PopupType.TIME_MACHINE);
    }

    public override void closePopup(Node? sender = null)
    {
        if (allowLevelOnly != 0)
        {
            Hint("Intro.Hint");
            return;
        }
        if (isBackButtonOnly) EndGuide();
        LocalStorageController.session.Set("gameType", "");
        base.closePopup(sender);
    }

    protected override void OnUpdate() => FitMap();

    private static void Ask() => networkController?.doRequest("campaignData", "campaign");

    private static void Hint(string key, params object[] values) => hintsController?.show(JsonLocalization.Localize(key, values));

    private CampaignItemData? Entry(CampaignItem level) => CampaignData.data?.Find(entry => entry.key == level.id);

    private void StartFight(CampaignItem level)
    {
        EndGuide();
        Open(PopupType.DUEL, new DuelOpenData { typeDuel = TypeDuel.campaign, levelName = level.id });
    }

    /// <summary>In another window the map begins at the current level again.</summary>
    private void FitMap()
    {
        var scale = Node.Height / PictureHeight;
        if (map.Scale == scale && map.Width == Node.Width / scale) return;
        (map.Scale, map.Width, map.Height) = (scale, Node.Width / scale, PictureHeight);
        scroller.scrollToCurrent(setImmediately: true);
    }
}
