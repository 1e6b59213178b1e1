namespace Game;

/// <summary>
/// The smith's workshop. Things get stars and levels there, single properties are drawn anew, items are crafted, and parts
/// are melted. The server decides what comes of it; the screen shows what it costs and brings, and then what has changed.
/// </summary>
public class WorkshopController : Popup
{
    /// <summary>What is refused when the player's other game was faster.</summary>
    private static readonly string[] refusable =
    [
        "createItem", "speedupCreate", "collectItem", "meltParts", "speedupMelt", "collectGorvinium", "upgradeItem", "upgradeRune", "upgradePet", "rerollItem",
    ];

    private readonly List<WorkshopPage> pages = [];

    public Tabs mainTabs = null!;
    public WorkshopStage stage = null!;
    public UpgradePage upgradePage = null!;
    public RerollPage rerollPage = null!;
    public CreatePage createPage = null!;
    public MeltPage meltPage = null!;

    public WorkshopData workshopData { get; private set; } = new();

    public GemsHandlerData? gemsHandlerData { get; private set; }

    /// <summary>The open tab: "Upgrade", "Reroll", "Create" or "Melt".</summary>
    public string currentPage => mainTabs.current;

    protected override string ScreenName => "WorkshopPopup";

    public override void OnLoad()
    {
        mainTabs.onSwitch = name =>
        {
            stage.Skip();
            pages.Find(page => page.Node.Name == "Page" + name)?.Open();
        };
        this.ListenToAnswer("workshopData", answer =>
        {
            if (pages.Count > 0) return;
            Init(answer.Read<WorkshopData>());
            CompleteLoad();
        });
        this.Listen<IndicatorStateEventParam>("onIndicatorOn", dot => ShowNews(dot.name, dot.isOn));
        foreach (var name in refusable)
        {
            this.ListenToRefusal(name, error =>
            {
                if (error == NetworkController.Senseless) PopupManager.Instance.GoTo(PopupType.WORKSHOP, currentPage);
            });
        }
        networkController?.doRequest("workshopData", "hero/workshop");
    }

    public override void OnShow()
    {
        // Most come to fetch something.
        mainTabs.switchToWanted("Create");
        if (mainTabs.thing.Length > 0) upgradePage.ShowThing(mainTabs.thing);
        mainTabs.thing = "";
        GuideController.Instance?.doNextGuideStep(GetPopupConfig());
    }

    public void switchPage(string page)
    {
        if (page != currentPage) mainTabs.switchTo(page);
    }

    /// <summary>A change of one of the parts or of Gorvinium that an answer has brought.</summary>
    public static void updatePartsCount(WorkshopPartData? part, string descr)
    {
        if (part is not { key.Length: > 0 }) return;
        var count = part.add != 0 ? AppData.getParts(part.key) + part.add : part.value;
        if (part.key == "gorvinium") AppData.setGorvinium(count, "Workshop", descr);
        else AppData.setParts(part.key, count, "Workshop", descr);
    }

    /// <summary>Balances below 0 are not in the answer.</summary>
    public static void SetBalances(int coins, int ruby, string descr)
    {
        if (coins >= 0) AppData.setCoins(coins, "Workshop", descr);
        if (ruby >= 0) AppData.setRuby(ruby, "Workshop", descr);
    }

    /// <summary>What the hero wears has changed, and with it what he can do. The server knows his figures.</summary>
    public static void UpdateHero(CharacterItemData? item = null)
    {
        if (item != null) AppData.updateItem(item);
        networkController?.Node.Get<MainController>()?.updateMyPlayerParams();
    }

    /// <summary>Opens what tells all about an item.</summary>
    public void ClickInfoButton(CharacterItemData item) =>
        Open(PopupType.ITEM_INFO, new ItemInfoOpenData { itemData = item, gemsHandlerData = gemsHandlerData });

    private void Init(WorkshopData data)
    {
        workshopData = data;
        gemsHandlerData = new(data.gems);
        AppData.items = data.items = [.. ItemSelectPopup.reorderItems(data.items ?? [])];
        if (data.parts is { } parts)
            foreach (var part in Fields.Of<WorkshopPartsData>()) AppData.myResources[part.Name] = (int)part.Get(parts)!;
        pages.AddRange([upgradePage, rerollPage, createPage, meltPage]);
        foreach (var page in pages) page.Init(this);
        foreach (var name in new[] { "workshop_create", "workshop_melt" }) ShowNews(name, indicatorsManager?.getIndicatorState(name) == true);
    }

    private void ShowNews(string name, bool isOn)
    {
        if (name == "workshop_create") mainTabs.setNotification("Create", isOn);
        else if (name == "workshop_melt") mainTabs.setNotification("Melt", isOn);
    }
}

/// <summary>What one of the workshop's tabs shows.</summary>
public abstract class WorkshopPage : Component
{
    protected WorkshopController workshop { get; private set; } = null!;

    protected WorkshopStage stage => workshop.stage;

    /// <summary>The workshop's state has come.</summary>
    public virtual void Init(WorkshopController controller) => workshop = controller;

    /// <summary>The player has opened the tab, or what it shows has changed.</summary>
    public abstract void Open();
}
