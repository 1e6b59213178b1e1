namespace Game;

/// <summary>Opens the dialog that describes a rune or a pet.</summary>
internal static class RuneOrPetInfo
{
    /// <param name="isOwn">Shows the buttons to wear and upgrade it.</param>
    public static void Open(RuneOrPet thing, bool isOwn = false)
    {
        var screens = PopupManager.Instance;
        if (thing is RuneItemData rune)
            screens.Open(PopupType.RUNE_INFO, new RuneInfoOpenData { itemData = rune, isShowButton = isOwn });
        else if (thing is PetItemData pet)
            screens.Open(PopupType.PET_INFO, new PetInfoOpenData { petData = pet, characterData = new() { isMy = isOwn } });
    }
}
