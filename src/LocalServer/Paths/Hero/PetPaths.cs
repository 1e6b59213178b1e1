namespace LocalServer;

internal static class PetPaths
{
    public static readonly PathTable Table = new()
    {
        { "hero/hire_pet", Hire },
        { "hero/dismiss_pet", Dismiss },
        { "hero/clear_pet", MarkSeen },
    };

    /// <summary>A hero has one pet with him at a time.</summary>
    private static HirePetPetData Hire(Request request)
    {
        var pet = request.Player.FindPet(request.Text("key"));
        var hired = request.Player.Pets.Find(other => other.is_wearing && other != pet);
        hired?.is_wearing = false;
        pet.is_wearing = true;
        pet.is_new = false;
        return new() { pet = pet.key, prev_pet = hired?.key ?? "" };
    }

    private static DismissPetData Dismiss(Request request)
    {
        var pet = request.Player.FindPet(request.Text("key"));
        pet.is_wearing = false;
        return new() { pet = pet.key };
    }

    private static ClearNewPetData MarkSeen(Request request)
    {
        request.Player.FindPet(request.Text("key")).is_new = false;
        return new() { done = true };
    }
}
