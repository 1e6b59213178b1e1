namespace Game;

/// <summary>Leaderboards to choose from with two rows of tabs. The chosen one is asked for whenever the page is seen.</summary>
public abstract class ClanTopsPage : Component
{
    public SelectableButton[] tabs = [];
    public SelectableButton[] subTabs = [];

    /// <summary>The names of the chosen tabs, without "Tab".</summary>
    protected string topType { get; private set; } = "";

    protected string topSubType { get; private set; } = "";

    public void switchTab(Node sender)
    {
        topType = Choose(tabs, sender);
        updateData();
    }

    public void switchSubTab(Node sender)
    {
        topSubType = Choose(subTabs, sender);
        updateData();
    }

    public void showClansSearchPopup() => PopupManager.Instance.Open(PopupType.CLAN_SEARCH);

    protected override void OnCreate()
    {
        switchTab(tabs[0].Node);
        switchSubTab(subTabs[0].Node);
    }

    protected override void OnEnable() => updateData();

    protected void updateData()
    {
        if (Working) Load();
    }

    protected abstract void Load();

    private static string Choose(SelectableButton[] tabs, Node chosen)
    {
        foreach (var tab in tabs) tab.selected = tab.Node == chosen;
        return chosen.Name["Tab".Length..];
    }
}
