namespace Game;

/// <summary>The tabs above the bag, one for each kind of item, found by their nodes' names.</summary>
public class SortingPanel : Component
{
    public List<SelectableButton> sortingPanelMenuArr = [];

    /// <summary>Hides the whole row, until <see cref="ShowMenu"/> shows a tab.</summary>
    public void HideAllMenu()
    {
        foreach (var entry in sortingPanelMenuArr)
            entry.Node.Active = false;
        Node.Active = false;
    }

    public void ShowMenu(string menuName)
    {
        if (sortingPanelMenuArr.Find(entry => entry.Node.Name == menuName) is { } entry)
            Node.Active = entry.Node.Active = true;
    }

    /// <summary>Selects a tab. Only the selected one shows its caption.</summary>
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
