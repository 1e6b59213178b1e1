namespace Game;

/// <summary>The guide teaches how to break up an item.</summary>
public partial class ItemInfoPopup
{
    private Node? arrowRecycle;

    /// <summary>Only the button to break the item up is left, with the guide's hand on it. Not if the item can't be broken up now.</summary>
    public bool startGuide(SettingsGuideItem step)
    {
        if (!isPlayer || itemData.is_wearing || ItemRecycling.HasGems(itemData)) return false;
        arrowRecycle ??= GuideArrowPopup.Point(recycleButton.Node, step.pointer);
        ShowOthers(false);
        return true;
    }

    private void EndGuide()
    {
        if (arrowRecycle == null) return;
        GuideController.Instance?.setGuideDone();
        arrowRecycle.Destroy();
        arrowRecycle = null;
        // Who then thinks better of it can leave.
        ShowOthers(true);
    }

    private void ShowOthers(bool shown)
    {
        Node.Find("Close")?.Active = shown;
        wearButton.Active = shown && !itemData.locked;
    }
}
