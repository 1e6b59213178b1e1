namespace Game;

public class PetSlotSelect : ThingSlotSelect
{
    /// <summary>Takes the pet along.</summary>
    public Button setButton = null!;

    public Button leaveButton = null!;

    public override void UpdateSlot(ItemSlot slot)
    {
        if (slot.petData is not { } pet) return;
        picture.petData = pet;
        picture.isNew = false;
        ShowTitle(Misc.GetPetName(pet.key), pet.rarity);
        ShowText("", pet.level, Misc.GetPetDescription(pet));
        Offer(setButton, PetSetAction, pet, !pet.is_wearing);
        Offer(leaveButton, PetLeaveAction, pet, pet.is_wearing);
        OfferUpgrade(PetUpgradeAction, pet, AppSettings.permits.lvl_workshop);
    }
}
