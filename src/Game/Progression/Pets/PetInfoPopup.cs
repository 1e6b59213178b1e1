namespace Game;

public class PetInfoPopup : Popup
{
    public PetSlotSelect panel = null!;

    public override void OnLoad()
    {
        if (popupData?.Get<PetInfoOpenData>() is { petData: { } pet } data)
        {
            if (data.characterData?.isMy == true)
                SetActions();
            else
                pet.is_new = false;
            panel.picture.petData = pet;
            panel.ShowIn(this);
        }
        CompleteLoad();
    }

    private void SetActions()
    {
        panel.PetUpgradeAction = HeroShortcuts.OpenUpgrade;
        panel.PetSetAction = pet => RunAndClose(Wearing.Hire, pet);
        panel.PetLeaveAction = pet => RunAndClose(Wearing.Dismiss, pet);
    }
}
