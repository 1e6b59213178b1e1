namespace Game;

public class RuneInfoPopup : Popup
{
    public RuneSlotSelect panel = null!;

    public override void OnLoad()
    {
        if (popupData?.Get<RuneInfoOpenData>() is { itemData: { } rune } data)
        {
            if (data.isShowButton) AllowActions(rune.allowWear);
            else rune.is_new = false;
            panel.picture.runeData = rune;
            panel.ShowIn(this);
        }
        CompleteLoad();
    }

    private void AllowActions(bool allowWear)
    {
        panel.RuneUpgradeAction = Workplaces.Upgrade;
        if (!allowWear) return;
        panel.RuneWearAction = rune => Do(Wearing.Wear, rune);
        panel.RuneUnwearAction = rune => Do(Wearing.TakeOff, rune);
    }

    private void Do(Action<RuneItemData> action, RuneItemData rune)
    {
        action(rune);
        Close();
    }
}
