namespace Game;

/// <summary>Asks the server to let the hero put something on or take it off.</summary>
internal static class Wearing
{
    /// <summary>False if the hero is too young for it, which he is told.</summary>
    public static bool Wear(CharacterItemData item)
    {
        var isReady = AppData.profileData.profile.level >= item.level_wmin;
        if (isReady) Ask("wearCharacterItem", "hero/wear_item", "id", item.id.ToString(), "idWear");
        else HintsController.Instance?.show(JsonLocalization.Localize("Popup.Character.Label_low_level", item.level_wmin));
        return isReady;
    }

    public static void Wear(RuneItemData rune) => Ask("wearRune", "hero/wear_rune", "key", rune.key);

    public static void TakeOff(RuneItemData rune) => Ask("unwearRune", "hero/takeoff_rune", "key", rune.key);

    public static void Hire(PetItemData pet) => Ask("hirePet", "hero/hire_pet", "key", pet.key);

    public static void Dismiss(PetItemData pet) => Ask("dismissPet", "hero/dismiss_pet", "key", pet.key);

    public static void WearSkin(CharacterItemData skin) => Ask("wearSkin", "hero/wear_skin", "id", skin.id.ToString());

    public static void TakeOffSkin(CharacterItemData skin) => Ask("takeoffSkin", "hero/takeoff_skin", "id", skin.id.ToString());

    /// <param name="echo">What the answer calls the field, if that is something else.</param>
    private static void Ask(string request, string path, string field, string value, string? echo = null) =>
        NetworkController.Instance?.doRequest(request, path, new() { [field] = value }, sendData: new() { [echo ?? field] = value });
}
