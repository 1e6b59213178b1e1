namespace Game;

/// <summary>The bag is full. It leads there.</summary>
public class FullInventoryPopup : Popup, IGuidedScreen
{
    private bool isGuideActive;

    public Node guideHand = null!;

    protected override string ScreenName => "InventoryFullPopup";

    public override void OnShow() => GuideController.Instance?.doGuide(GetPopupConfig(), "inventory_full_popup");

    /// <summary>The way to the bag is then the only one.</summary>
    public bool startGuide(SettingsGuideItem step)
    {
        isGuideActive = guideHand.Active = true;
        Node.Find("Close")?.Active = false;
        return true;
    }

    public void OnClickInventory()
    {
        if (isGuideActive) GuideController.Instance?.setGuideDone();
        PopupManager.Instance.GoTo(PopupType.CHARACTER, "Inventory");
        Close();
    }
}
