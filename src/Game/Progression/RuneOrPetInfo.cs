namespace Game;

/// <summary>Opens the dialog that describes a rune or a pet.</summary>
internal static class RuneOrPetInfo
{
    /// <param name="isOwn">Shows the buttons to wear and upgrade it.</param>
    public static void Open(RuneOrPet thing, bool isOwn = false)
    {
        if (thing is RuneItemData rune)
            PopupManager.Instance.Open(PopupType.RUNE_INFO, new RuneInfoOpenData { itemData = rune, isShowButton = isOwn });
        else if (thing is PetItemData pet)
            PopupManager.Instance.Open(PopupType.PET_INFO, new PetInfoOpenData { petData = pet, characterData = new() { isMy = isOwn } });
    }
}
