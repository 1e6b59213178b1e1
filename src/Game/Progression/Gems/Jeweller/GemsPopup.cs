namespace Game;

/// <summary>The jeweller's: he cuts new gems, improves them and merges two into a rarer one.</summary>
public class GemsPopup : Popup
{
    private JewelryPage[] pages = [];

    public JewelerStage stage = null!;
    public Tabs mainTabs = null!;

    /// <summary>Lies over all while everybody waits for a merge.</summary>
    public Node skip = null!;

    public GemCreatePage gemCreatePage = null!;
    public GemUpgradePage gemUpgradePage = null!;
    public GemMergePage gemMergePage = null!;

    public override void OnLoad()
    {
        pages = [gemCreatePage, gemUpgradePage, gemMergePage];
        mainTabs.onSwitch = name =>
        {
            // What he is about to show belongs to the page that is left.
            stage.Skip();
            Array.Find(pages, page => page.Node.Name == "Page" + name)!.Open();
        };
        stage.skip = skip;
        this.Listen<JewelryData>(Init);
        // What he doesn't take is perhaps gone since, and then it mustn't lie here any longer.
        foreach (var request in new[] { "upgradeGem", "mergeGem", "createGem", "speedupGem", "claimGem" })
            this.ListenToRefusal(request, static _ => networkController?.doBackgroundRequest("getJewelry", "hero/jewelry"));
        networkController?.doRequest("getJewelry", "hero/jewelry");
    }

    /// <summary>What happens when the player comes back from the next screen that covers this one.</summary>
    public Action? OnReturn { get; set; }

    public override void OnShow()
    {
        // Gems may have gone elsewhere meanwhile.
        foreach (var page in pages) page.Refresh();
        GuideController.Instance?.doNextGuideStep(GetPopupConfig());
        var action = OnReturn;
        OnReturn = null;
        action?.Invoke();
    }

    public void Skip() => stage.Skip();

    /// <summary>"Create", "Upgrade" or "Merge".</summary>
    public void OpenPage(string name)
    {
        if (name != mainTabs.current) mainTabs.switchTo(name);
    }

    /// <summary>The first state opens the screen. Later ones only tell which gems are left.</summary>
    private void Init(JewelryData data)
    {
        if (gemCreatePage.jewelry != null)
        {
            foreach (var page in pages) page.Renew(data);
            return;
        }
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

    public virtual void Renew(JewelryData data)
    {
        jewelry = data;
        Refresh();
    }

    /// <summary>The player has come to this page.</summary>
    public abstract void Open();

    /// <summary>There may be other gems than before.</summary>
    public virtual void Refresh() { }
}
