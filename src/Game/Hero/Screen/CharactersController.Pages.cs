namespace Game;

/// <summary>What lies beside the hero: his stats, his bag, his powers; and of another player who he is.</summary>
public partial class CharactersController
{
    private InventoryPage? inventoryPage;

    public Node tabs = null!;
    public Node statsPage = null!;
    public Node bagPage = null!;
    public PowersPage powersPage = null!;
    public EnemyProfileHeader enemyProfileHeader = null!;
    public BuffsPanel buffsPanel = null!;

    /// <summary>Tabs and page together.</summary>
    public Node pages = null!;

    /// <summary>The page shown: "Hero", "Inventory" or "Powers".</summary>
    public string currentPage { get; private set; } = "";

    /// <summary>While the player chooses what goes into a slot, the choice lies beside the hero in place of the pages.</summary>
    public void SetBackgroundSelectSlot(bool state)
    {
        pages.Active = resourcesPanel.Node.Active = !state;
        // Of what was only looked at nothing is left.
        if (!state && telling == null) ShowNumbers();
    }

    public void switchPage(string page)
    {
        if (page == currentPage) return;
        // The talents' page isn't there yet. Its tab says so.
        if (page == "Talents")
        {
            hintsController?.show(JsonLocalization.Localize("Popup.Character.Hint_talents_soon"));
            return;
        }
        currentPage = page;
        foreach (var tab in tabs.Children) tab.Get<SelectableButton>()?.selected = tab.Name == "Tab" + page;
        statsPage.Active = page == "Hero";
        bagPage.Active = page == "Inventory";
        powersPage.Node.Active = page == "Powers";
        resourcesPanel.showRuby(page == "Inventory");
        resourcesPanel.showCrystals(page == "Powers");

        var guide = GuideController.Instance;
        guide?.doNextGuideStep(GetPopupConfig());
        if (page == "Hero" && needReload) Ask(AppData.myId);
        if (page != "Powers") return;
        powersPage.selectAmplification(0);
        guide?.doGuide(GetPopupConfig(), "amplifications_tab");
    }

    private void ShowPages()
    {
        tabs.Active = isMy;
        enemyProfileHeader.Node.Active = !isMy;
        buffsPanel.Node.Active = false;
        var page = LocalStorageController.settings.GetText("ShowTab");
        LocalStorageController.settings.Delete("ShowTab");
        if (isMy)
        {
            powersPage.updateAmplifications();
        }
        else
        {
            enemyProfileHeader.Show(characterData.profile ?? new(), characterData.clan ?? new());
            buffsPanel.setBuffs(characterData.amp_data);
        }
        switchPage(isMy && page is "Inventory" or "Powers" ? page : "Hero");
    }
}
