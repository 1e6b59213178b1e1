namespace Game;

/// <summary>A row of tabs with a page for each: "PageChat" belongs to "TabChat", and "Chat" is the name of both.</summary>
public class Tabs : Component
{
    public SelectableButton[] tabs = [];
    public Node[] pages = [];

    /// <summary>The name of the chosen one, "" before any is.</summary>
    public string current { get; private set; } = "";

    /// <summary>What else happens when a tab is chosen, also when it already was.</summary>
    public Action<string>? onSwitch;

    /// <summary>Where a screen begins.</summary>
    public string first => NameOf(tabs[0]);

    /// <param name="name">Without "Tab"; one that isn't there chooses the first.</param>
    public void switchTo(string name)
    {
        current = Array.Exists(tabs, tab => NameOf(tab) == name) ? name : first;
        foreach (var tab in tabs) tab.selected = NameOf(tab) == current;
        foreach (var page in pages) page.Active = page.Name == "Page" + current;
        onSwitch?.Invoke(current);
    }

    /// <summary>Whoever has led the player to this screen may have left the name of a tab, which counts once.</summary>
    public void switchToWanted()
    {
        var name = LocalStorageController.session.GetText("ShowTab");
        LocalStorageController.session.Delete("ShowTab");
        switchTo(name.StartsWith("Tab") ? name["Tab".Length..] : name);
    }

    /// <summary>Puts a red dot on a tab, or takes it off.</summary>
    public void setNotification(string name, bool isOn) => Array.Find(tabs, tab => NameOf(tab) == name)?.notification = isOn;

    protected override void OnCreate()
    {
        // As long as nobody has built a page, it has no tab; and a single tab leaves no choice.
        var built = Array.FindAll(tabs, tab => Array.Exists(pages, page => page.Name == "Page" + NameOf(tab)));
        foreach (var tab in tabs) tab.Node.Active = built.Length > 1 && built.Contains(tab);
        tabs = built;
    }

    private static string NameOf(SelectableButton tab) => tab.Node.Name["Tab".Length..];
}
