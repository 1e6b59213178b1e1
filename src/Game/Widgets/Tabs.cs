namespace Game;

/// <summary>A row of tabs. "PageChat" belongs to "TabChat", if there is such a page, and "Chat" is the name of both.</summary>
public class Tabs : Component
{
    public SelectableButton[] tabs = [];

    /// <summary>The name of the chosen one, "" before any is.</summary>
    public string current { get; private set; } = "";

    /// <summary>What the player is here for on its page: an offer, a rune. Whoever has shown it to him forgets it.</summary>
    public string ItemToShow { get; set; } = "";

    /// <summary>What else happens when a tab is chosen, also when it already was.</summary>
    public Action<string>? onSwitch;

    /// <summary>Where a screen begins.</summary>
    public string first => NameOf(tabs[0]);

    private static SettingsStore Session => LocalStorageController.session;

    /// <summary>The next screen with tabs that is shown begins with this one. To lead the player there see <see cref="PopupManager.GoTo"/>.</summary>
    public static void SetInitialTab(string name, string itemToShow = "")
    {
        Session.Set("ShowTab", name);
        Session.Set("ShowItem", itemToShow);
    }

    /// <param name="name">Without "Tab"; one that isn't there chooses the first.</param>
    public void switchTo(string name)
    {
        current = Has(name) ? name : first;
        foreach (var tab in tabs)
        {
            tab.selected = NameOf(tab) == current;
            Node.Find("Page" + NameOf(tab))?.Active = tab.selected;
        }
        onSwitch?.Invoke(current);
    }

    /// <summary>Chooses what the player has been led to, which counts once.</summary>
    /// <param name="defaultTab">Where he begins otherwise, if not with the first.</param>
    public void SwitchToInitialTab(string defaultTab = "")
    {
        var (name, wanted) = (Session.GetText("ShowTab"), Session.GetText("ShowItem"));
        Session.Delete("ShowTab");
        Session.Delete("ShowItem");
        if (wanted.Length > 0) ItemToShow = wanted;
        switchTo(Has(name) ? name : defaultTab);
    }

    /// <summary>Puts a red dot on a tab, or takes it off.</summary>
    public void setNotification(string name, bool isOn) => Array.Find(tabs, tab => NameOf(tab) == name)?.notification = isOn;

    private bool Has(string name) => Array.Exists(tabs, tab => NameOf(tab) == name);

    private static string NameOf(SelectableButton tab) => tab.Node.Name["Tab".Length..];
}
