namespace Game;

/// <summary>
/// The hero screen: the player's hero with all he wears, or another player's. He stands on the left, whichever page lies
/// beside him, so that whoever puts something on sees it at once.
/// </summary>
public partial class CharactersController : Popup, IGuidedScreen
{
    private CharacterData characterData = new();
    private bool initialized;

    /// <summary>The hero asked for is the player's own.</summary>
    private bool isMy;
    private int heroId;

    /// <summary>Talents have changed what the hero can do; only the server knows how.</summary>
    private bool needReload;

    /// <summary>The player has been elsewhere, where there is much to win.</summary>
    private bool wasCovered;

    public Button skinButton = null!;
    public ResourcesPanel resourcesPanel = null!;

    protected override string ScreenName => "CharacterPopup";

    private CharacterParamsData playerParams => characterData.player_params ??= new();

    public override void OnLoad()
    {
        heroId = popupData?.Get<CharacterOpenData>()?.idCharacter ?? AppData.myId;
        isMy = heroId == AppData.myId;
        // The bag hears each answer first.
        if (isMy) inventoryPage = Layouts.Find("Hero/Bag/Inventory")?.Create<InventoryPage>(bagPage);
        inventoryPage?.Init();
        ListenToAnswers();
        if (isMy) networkController?.doRequest("characterData", "hero/character");
        else networkController?.doRequest("characterEnemyData", "hero/user_profile", new() { ["id"] = heroId.ToString() });
    }

    /// <summary>What has changed while the screen was covered, by a new power for example, is told of now.</summary>
    public override void OnShow()
    {
        if (isMy && wasCovered) ShowNewItems();
        if (changesTimer == null) ShowNumbers();
        else StartChangesTimer();
    }

    public override void closePopup(Node? sender = null)
    {
        if (needReload) OwnHero.RequestStats();
        base.closePopup(sender);
    }

    /// <summary>The guide points at something in the bag.</summary>
    public bool startGuide(SettingsGuideItem step)
    {
        switchPage("Inventory");
        return inventoryPage?.ShowArrowGuide() == true;
    }

    public void openSkins() => PopupManager.Instance.GoTo(PopupType.SKINS, openData: new SkinOpendata { characterData = characterData });

    protected override void OnDisable() => wasCovered = true;

    /// <summary>A hero has come: the first one, or the same with other talents. Only what he has and can do is shown anew then.</summary>
    private void Init(CharacterData data)
    {
        // The answer about somebody whom he has looked at before may come late.
        if (data.isMy != isMy || (!isMy && data.profile?.id != heroId)) return;
        var hasLearnt = needReload;
        (characterData, needReload) = (data, false);
        if (isMy) ClearDots();
        ShowNumbers(changed: hasLearnt);
        ShowWorn();
        if (initialized) return;
        initialized = true;

        resourcesPanel.Init();
        ShowHero();
        updateSkinsIndicator();
        ShowPages();
        CompleteLoad();
    }

    private static void ClearDots()
    {
        foreach (var news in new[] { "items", "runes", "skins" }) indicatorsManager?.setIndicatorState(news, false);
    }

    private void updateSkinsIndicator() => skinButton.Node.Child("Notification")?.Active =
        isMy && new[] { "skins_armor", "skins_weapon", "skins_shield" }.Any(static news => indicatorsManager?.getIndicatorState(news) == true);
}
