namespace Game;

/// <summary>Asks the server to let the hero put on or take off something beside his items.</summary>
internal static class Wearing
{
    public static void Wear(RuneItemData rune) => Ask("wearRune", "hero/wear_rune", "key", rune.key);

    public static void TakeOff(RuneItemData rune) => Ask("unwearRune", "hero/takeoff_rune", "key", rune.key);

    public static void Hire(PetItemData pet) => Ask("hirePet", "hero/hire_pet", "key", pet.key);

    public static void Dismiss(PetItemData pet) => Ask("dismissPet", "hero/dismiss_pet", "key", pet.key);

    public static void WearSkin(CharacterItemData skin) => Ask("wearSkin", "hero/wear_skin", "id", skin.id.ToString());

    public static void TakeOffSkin(CharacterItemData skin) => Ask("takeoffSkin", "hero/takeoff_skin", "id", skin.id.ToString());

    private static void Ask(string request, string path, string field, string value) =>
        NetworkController.Instance?.doRequest(request, path, new() { [field] = value }, sendData: new() { [field] = value });
}
