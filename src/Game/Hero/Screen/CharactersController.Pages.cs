namespace Game;

/// <summary>What lies beside the hero: his stats, his bag, his powers; and of another player who he is.</summary>
public partial class CharactersController
{
    private InventoryPage? inventoryPage;

    public Node tabs = null!;
    public Node statsPage = null!;
    public Node bagPage = null!;
    public PowersPage powersPage = null!;
    public TalentsPage talentsPage = null!;
    public EnemyProfileHeader enemyProfileHeader = null!;
    public BuffsPanel buffsPanel = null!;

    /// <summary>Tabs and page together.</summary>
    public Node pages = null!;

    /// <summary>The page shown: "Hero", "Inventory", "Talents" or "Powers".</summary>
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
        currentPage = page;
        foreach (var tab in tabs.Children) tab.Get<SelectableButton>()?.selected = tab.Name == "Tab" + page;
        statsPage.Active = page == "Hero";
        bagPage.Active = page == "Inventory";
        talentsPage.Node.Active = page == "Talents";
        powersPage.Node.Active = page == "Powers";
        resourcesPanel.showRuby(page is "Inventory" or "Talents");
        resourcesPanel.showTalPts(page == "Talents");
        resourcesPanel.showCrystals(page == "Powers");

        var guide = GuideController.Instance;
        guide?.doNextGuideStep(GetPopupConfig());
        if (page == "Talents")
        {
            talentsPage.selectTalent(0);
            indicatorsManager?.setIndicatorState("talents", false);
            ShowTalentsNews();
        }
        if (page != "Powers") return;
        powersPage.selectAmplification(0);
        guide?.doGuide(GetPopupConfig(), "amplifications_tab");
    }

    private void ShowTalentsNews() =>
        tabs.Child<SelectableButton>("TabTalents")?.notification = indicatorsManager?.getIndicatorState("talents") == true;

    private void ShowPages()
    {
        tabs.Active = isMy;
        enemyProfileHeader.Node.Active = !isMy;
        buffsPanel.Node.Active = false;
        var page = LocalStorageController.session.GetText("ShowTab");
        LocalStorageController.session.Delete("ShowTab");
        if (isMy)
        {
            powersPage.updateAmplifications();
            talentsPage.characterData = characterData;
            ShowTalentsNews();
        }
        else
        {
            enemyProfileHeader.Show(characterData.profile ?? new(), characterData.clan ?? new());
            buffsPanel.setBuffs(characterData.amp_data);
        }
        switchPage(isMy && page is "Inventory" or "Talents" or "Powers" ? page : "Hero");
    }
}
