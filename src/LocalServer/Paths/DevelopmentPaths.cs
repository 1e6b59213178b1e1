namespace LocalServer;

/// <summary>What only those may ask for who work on the game.</summary>
internal static class DevelopmentPaths
{
    public static readonly PathTable Table = new()
    {
        { "chests/free_chest", FreeChest },
    };

    private static object FreeChest(Request request)
    {
        if (!request.Development)
            throw new Refused(Code.Senseless, "nothing is free here");
        var answer = new Chest();
        new Grant(request, answer).Add("chest", request.Text("chest"));
        return answer;
    }
}
