namespace LocalServer;

/// <summary>Paths for developers. They are refused unless the server runs for development.</summary>
internal static class DevelopmentPaths
{
    public static readonly PathTable Table = new()
    {
        { "chests/free_chest", FreeChest },
    };

    private static object FreeChest(Request request)
    {
        if (!request.IsDevelopment)
            throw new Refused(ErrorCode.InvalidRequest, "free chests are for development only");
        var answer = new Chest();
        new Grant(request, answer).Add("chest", request.Text("chest"));
        return answer;
    }
}
