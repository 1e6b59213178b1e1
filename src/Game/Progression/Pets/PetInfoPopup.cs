namespace Game;

public class PetInfoPopup : Popup
{
    public PetSlotSelect panel = null!;

    public override void OnLoad()
    {
        if (popupData?.Get<PetInfoOpenData>() is { petData: { } pet } data)
        {
            if (data.characterData?.isMy == true) AllowActions();
            else pet.is_new = false;
            panel.picture.petData = pet;
            panel.ShowIn(this);
        }
        CompleteLoad();
    }

    private void AllowActions()
    {
        panel.PetUpgradeAction = Workplaces.Upgrade;
        panel.PetSetAction = pet => Do(Wearing.Hire, pet);
        panel.PetLeaveAction = pet => Do(Wearing.Dismiss, pet);
    }

    private void Do(Action<PetItemData> action, PetItemData pet)
    {
        action(pet);
        Close();
    }
}
