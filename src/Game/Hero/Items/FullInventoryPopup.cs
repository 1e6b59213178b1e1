namespace Game;

/// <summary>Tells the player that the bag is full, and leads there.</summary>
public class FullInventoryPopup : Popup, IGuidedScreen
{
    private bool isGuideActive;

    public Node guideHand = null!;

    protected override string ScreenName => "InventoryFullPopup";

    public override void OnShow() => GuideController.Instance?.doGuide(GetPopupConfig(), "inventory_full_popup");

    /// <summary>Hides the close button, so that the bag is the only way on.</summary>
    public bool StartGuideStep(SettingsGuideItem step)
    {
        isGuideActive = guideHand.Active = true;
        Node.Find("Close")?.Active = false;
        return true;
    }

    public void OnClickInventory()
    {
        if (isGuideActive)
            GuideController.Instance?.setGuideDone();
        PopupManager.Instance.GoTo(PopupType.CHARACTER, "Inventory");
        Close();
    }
}
