namespace Game;

/// <summary>The jeweller's: he cuts new gems, improves them and merges two into a rarer one.</summary>
public class GemsPopup : Popup
{
    private JewelryPage[] pages = [];

    public JewelerStage stage = null!;
    public Node tabs = null!;

    /// <summary>Lies over all while everybody waits for a merge.</summary>
    public Node skip = null!;

    public GemCreatePage gemCreatePage = null!;
    public GemUpgradePage gemUpgradePage = null!;
    public GemMergePage gemMergePage = null!;

    public override void OnLoad()
    {
        pages = [gemCreatePage, gemUpgradePage, gemMergePage];
        stage.skip = skip;
        this.Listen<JewelryData>(Init);
        networkController?.doRequest("getJewelry", "hero/jewelry");
    }

    /// <summary>What happens when the player comes back from the next screen that covers this one.</summary>
    public Action? OnReturn { get; set; }

    public override void OnShow()
    {
        GuideController.Instance?.doNextGuideStep(GetPopupConfig());
        var action = OnReturn;
        OnReturn = null;
        action?.Invoke();
    }

    public void Skip() => stage.Skip();

    /// <summary>"Create", "Upgrade" or "Merge".</summary>
    public void OpenPage(string name)
    {
        if (Array.Find(pages, page => page.Node.Name == "Page" + name) is not { Node.Active: false } chosen) return;
        // What he is about to show belongs to the page that is left.
        stage.Skip();
        foreach (var page in pages) page.Node.Active = page == chosen;
        foreach (var tab in tabs.Children) tab.Get<SelectableButton>()?.selected = tab.Name == "Tab" + name;
        chosen.Open();
    }

    /// <summary>Only the first state counts; from then on the pages hear of each change.</summary>
    private void Init(JewelryData data)
    {
        if (gemCreatePage.jewelry != null) return;
        foreach (var page in pages) page.Init(this, data);
        if (popupData?.Get<JewelryOpenData>()?.upgradeData is not { } gem)
        {
            OpenPage("Create");
        }
        else if (gem.level == AppSettings.gems.gems_max_level)
        {
            OpenPage("Merge");
            gemMergePage.SelectGemsMerge(gem);
        }
        else
        {
            OpenPage("Upgrade");
            gemUpgradePage.SelectSlotById(gem.id);
        }
        CompleteLoad();
    }
}

/// <summary>One of the things that the jeweller does.</summary>
public abstract class JewelryPage : Component
{
    public JewelryData? jewelry { get; private set; }

    protected GemsPopup popup { get; private set; } = null!;

    protected JewelerStage stage => popup.stage;

    protected GemsHandlerData gems => jewelry!.gemsData!;

    public virtual void Init(GemsPopup screen, JewelryData data) => (popup, jewelry) = (screen, data);

    /// <summary>The player has come to this page.</summary>
    public abstract void Open();
}
