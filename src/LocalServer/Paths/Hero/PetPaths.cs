namespace LocalServer;

internal static class PetPaths
{
    public static readonly PathTable Table = new()
    {
        { "hero/clear_pet", See },
    };

    private static ClearNewPetData See(Request request)
    {
        request.Player.FindPet(request.Text("key")).is_new = false;
        return new() { done = true };
    }
}
