namespace LocalServer;

internal static class GemPaths
{
    public static readonly PathTable Table = new()
    {
        { "hero/clear_gem", See },
    };

    private static ClearNewGemData See(Request request)
    {
        request.Player.FindGem(request.Number("id")).is_new = false;
        return new() { done = true };
    }
}
