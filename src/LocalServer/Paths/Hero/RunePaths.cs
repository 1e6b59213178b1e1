namespace LocalServer;

internal static class RunePaths
{
    public static readonly PathTable Table = new()
    {
        { "hero/clear_rune", See },
    };

    private static ClearNewRuneData See(Request request)
    {
        request.Player.FindRune(request.Text("key")).is_new = false;
        return new() { done = true };
    }
}
