namespace Game;

/// <summary>The tabs above the bag, one for each kind of thing, found by their names.</summary>
public class SortingPanel : Component
{
    public List<SelectableButton> sortingPanelMenuArr = [];

    /// <summary>With nothing to choose there is no row of tabs.</summary>
    public void HideAllMenu()
    {
        foreach (var entry in sortingPanelMenuArr) entry.Node.Active = false;
        Node.Active = false;
    }

    public void ShowMenu(string menuName)
    {
        if (sortingPanelMenuArr.Find(entry => entry.Node.Name == menuName) is { } entry) Node.Active = entry.Node.Active = true;
    }

    /// <summary>Marks the chosen one, which tells its name.</summary>
    public void SetMenuTo(string menuName)
    {
        foreach (var entry in sortingPanelMenuArr)
        {
            entry.selected = entry.Node.Name == menuName;
            entry.captionText?.Node.Active = entry.selected;
            entry.Node.Grow = entry.selected ? 2.6f : 1;
        }
    }
}
