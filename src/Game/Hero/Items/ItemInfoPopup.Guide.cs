namespace Game;

/// <summary>The guide's lesson about recycling an item.</summary>
public partial class ItemInfoPopup
{
    private Node? arrowRecycle;

    /// <summary>Leaves only the recycle button, with the guide's hand on it. False if the item can't be recycled now.</summary>
    public bool StartGuideStep(SettingsGuideItem step)
    {
        if (!isPlayer || itemData.is_wearing || ItemRecycling.HasGems(itemData))
            return false;
        arrowRecycle ??= GuideArrowPopup.CreateHand(recycleButton.Node, step.pointer);
        ShowOthers(false);
        return true;
    }

    private void EndGuide()
    {
        if (arrowRecycle == null)
            return;
        GuideController.Instance?.setGuideDone();
        arrowRecycle.Destroy();
        arrowRecycle = null;
        // A precious item needs a confirmation. If the player refuses, he has to be able to leave.
        ShowOthers(true);
    }

    private void ShowOthers(bool shown)
    {
        Node.Find("Close")?.Active = shown;
        wearButton.Active = shown && !itemData.locked;
    }
}
