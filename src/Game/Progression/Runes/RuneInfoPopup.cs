namespace Game;

public class RuneInfoPopup : Popup
{
    public RuneSlotSelect panel = null!;

    public override void OnLoad()
    {
        if (popupData?.Get<RuneInfoOpenData>() is { itemData: { } rune } data)
        {
            if (data.isShowButton)
                SetActions(rune.allowWear);
            else
                rune.is_new = false;
            panel.picture.runeData = rune;
            panel.ShowIn(this);
        }
        CompleteLoad();
    }

    private void SetActions(bool allowWear)
    {
        panel.RuneUpgradeAction = HeroShortcuts.OpenUpgrade;
        if (!allowWear)
            return;
        panel.RuneWearAction = rune => RunAndClose(Wearing.Wear, rune);
        panel.RuneUnwearAction = rune => RunAndClose(Wearing.TakeOff, rune);
    }
}
