namespace Game;

/// <summary>
/// Brings one item of a row into view. When the player has scrolled away from it, a button on the side where it lies
/// leads back.
/// </summary>
public class Scroller : Component
{
    private Steps? moving;

    public Scroll scrollContainer = null!;
    public Button? buttonPrev;
    public Button? buttonNext;

    /// <summary>Puts the item in the middle, and not only into view.</summary>
    public bool centerOnContainer;

    public Node? currentItem { get; private set; }

    public void scrollToCurrent(Node item, bool setImmediately)
    {
        currentItem = item;
        scrollToCurrent(setImmediately);
    }

    public void scrollToCurrent(bool setImmediately)
    {
        if (currentItem.IfExists() is not { } item) return;
        moving?.Stop();
        moving = Run(steps => Misc.scrollToItem(steps, scrollContainer, item, centerOnContainer, setImmediately));
    }

    protected override void OnCreate()
    {
        foreach (var button in new[] { buttonPrev, buttonNext })
        {
            button?.Node.Active = false;
            button?.Click.Add(GoBack);
        }
        scrollContainer.Moved.Add(_ => ShowButtons());
    }

    private void GoBack()
    {
        EventManager.TriggerEvent("onElementClick", new ElementClickEventParam());
        scrollToCurrent(setImmediately: false);
    }

    private void ShowButtons()
    {
        if (currentItem.IfExists() is not { } item) return;
        var view = scrollContainer.Node;
        var place = view.FromWorld(item.WorldPosition).X;
        buttonPrev?.Node.Active = place < -view.Width / 2;
        buttonNext?.Node.Active = place > view.Width / 2;
    }
}
