namespace LocalServer;

/// <summary>Runes and pets are worn by the same rules. To wear a pet is to hire it.</summary>
internal static class RuneAndPetPaths
{
    public static readonly PathTable Table = new()
    {
        { "hero/wear_rune", WearRune },
        { "hero/takeoff_rune", static request => new RuneWearData { rune = TakeOff(request) } },
        { "hero/clear_rune", static request => new ClearNewRuneData { done = MarkSeen(request) } },
        { "hero/hire_pet", HirePet },
        { "hero/dismiss_pet", static request => new DismissPetData { pet = TakeOff(request) } },
        { "hero/clear_pet", static request => new ClearNewPetData { done = MarkSeen(request) } },
    };

    private static RuneWearData WearRune(Request request)
    {
        var rune = Find(request);
        return new() { prev_item = rune.Wear(request.Player.RunesAndPets)?.key ?? "", rune = rune.key };
    }

    private static HirePetPetData HirePet(Request request)
    {
        var pet = Find(request);
        return new() { prev_pet = pet.Wear(request.Player.RunesAndPets)?.key ?? "", pet = pet.key };
    }

    private static string TakeOff(Request request)
    {
        var thing = Find(request);
        thing.is_wearing = false;
        return thing.key;
    }

    private static bool MarkSeen(Request request)
    {
        Find(request).is_new = false;
        return true;
    }

    private static RuneOrPet Find(Request request) => request.Player.FindRuneOrPet(request.Text("key"));
}
