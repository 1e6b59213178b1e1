namespace Client;

/// <summary>
/// A row of tabs with their pages. The tab "Chat" has a button "TabChat", and a page "PageChat" if there is one.
/// </summary>
public class Tabs : Component
{
    public SelectableButton[] tabs = [];

    /// <summary>Name of the selected tab, "" before the first selection.</summary>
    public string current { get; private set; } = "";

    /// <summary>
    /// Key of something to show on the tab's page, such as an offer or a rune. The page clears it after showing it.
    /// </summary>
    public string ItemToShow { get; set; } = "";

    /// <summary>Called when a tab is selected, even if it already was.</summary>
    public Action<string>? onSwitch;

    /// <summary>Name of the first tab.</summary>
    public string first => NameOf(tabs[0]);

    private static SettingsStore Session => LocalStorageController.session;

    /// <summary>
    /// Sets the tab with which the next screen that has tabs starts. To lead the player there, use
    /// <see cref="PopupManager.GoTo"/>.
    /// </summary>
    public static void SetInitialTab(string name, string itemToShow = "")
    {
        Session.Set("ShowTab", name);
        Session.Set("ShowItem", itemToShow);
    }

    /// <param name="name">Name without "Tab". If there is no such tab, the first one is selected.</param>
    public void switchTo(string name)
    {
        current = Has(name) ? name : first;
        foreach (var tab in tabs)
        {
            tab.selected = NameOf(tab) == current;
            Node.Find("Page" + NameOf(tab))?.Active = tab.selected;
        }
        HintsController.Instance?.RemoveOutdated();
        onSwitch?.Invoke(current);
    }

    /// <summary>Selects the tab that was set with <see cref="SetInitialTab"/>. It applies only once.</summary>
    /// <param name="defaultTab">The tab to select if none was set; "" for the first one.</param>
    public void SwitchToInitialTab(string defaultTab = "")
    {
        var name = Session.GetText("ShowTab");
        var item = Session.GetText("ShowItem");
        Session.Delete("ShowTab");
        Session.Delete("ShowItem");
        if (item.Length > 0)
            ItemToShow = item;
        switchTo(Has(name) ? name : defaultTab);
    }

    /// <summary>Switches the red dot of a tab.</summary>
    public void setNotification(string name, bool isOn) => Array.Find(tabs, tab => NameOf(tab) == name)?.notification = isOn;

    private bool Has(string name) => Array.Exists(tabs, tab => NameOf(tab) == name);

    private static string NameOf(SelectableButton tab) => tab.Node.Name["Tab".Length..];
}
