namespace Game;

/// <summary>
/// The hero screen: the player's hero with all he wears, or another player's. He stands on the left, whichever page lies
/// beside him, so that whoever puts something on sees it at once. The answers that change him are applied to the record
/// shown, without asking for it again; the next one that comes is the truth.
/// </summary>
public partial class CharactersController : Popup, IGuidedScreen
{
    private CharacterData characterData = new();
    private bool initialized;

    /// <summary>The hero asked for is the player's own.</summary>
    private bool isMy;

    /// <summary>Talents have changed what the hero can do; only the server knows how.</summary>
    private bool needReload;

    public Button skinButton = null!;
    public ResourcesPanel resourcesPanel = null!;

    protected override string ScreenName => "CharacterPopup";

    private CharacterParamsData playerParams => characterData.player_params ??= new();

    public override void OnLoad()
    {
        var id = popupData?.Get<CharacterOpenData>()?.idCharacter ?? AppData.myId;
        isMy = id == AppData.myId;
        // The bag hears each answer first.
        if (isMy) inventoryPage = Layouts.Find("Hero/Bag/Inventory")?.Create<InventoryPage>(bagPage);
        inventoryPage?.Init();
        ListenToAnswers();
        if (isMy) networkController?.doRequest("characterData", "hero/character");
        else networkController?.doRequest("characterEnemyData", "hero/user_profile", new() { ["id"] = id.ToString() });
    }

    /// <summary>What has changed while the screen was covered, by a new power for example, is told of now.</summary>
    public override void OnShow()
    {
        if (telling == null) ShowNumbers();
        else Tell();
    }

    public override void closePopup(Node? sender = null)
    {
        if (needReload) networkController?.Node.Get<MainController>()?.updateMyPlayerParams();
        base.closePopup(sender);
    }

    /// <summary>The guide points at something in the bag.</summary>
    public bool startGuide(SettingsGuideItem step)
    {
        switchPage("Inventory");
        return inventoryPage?.ShowArrowGuide() == true;
    }

    public void openSkins() => Open(PopupType.SKINS, new SkinOpendata { characterData = characterData });

    /// <summary>A hero has come: the first one, or the same with other talents. Only what he has and can do is shown anew then.</summary>
    private void Init(CharacterData data)
    {
        if (data.isMy != isMy) return;
        var hasLearnt = needReload;
        (characterData, needReload) = (data, false);
        if (isMy) TakeOver();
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

    /// <summary>The player's own figures are those of the hero shown, the very same record.</summary>
    private void TakeOver()
    {
        foreach (var news in new[] { "items", "runes", "skins" }) indicatorsManager?.setIndicatorState(news, false);
        var profile = AppData.profileData;
        profile.player_params = playerParams;
        profile.amp_data = characterData.amp_data;
        profile.amp_data_arr = characterData.amp_data_arr = characterData.amp_data.Split(',');
        AppData.crystals = characterData.crystals;
        foreach (var item in characterData.items ?? []) item.locked = profile.profile.level < item.level_wmin;
    }

    private void updateSkinsIndicator() => skinButton.Node.Child("Notification")?.Active =
        isMy && new[] { "skins_armor", "skins_weapon", "skins_shield" }.Any(static news => indicatorsManager?.getIndicatorState(news) == true);
}
