namespace LocalServer;

internal static class SkinPaths
{
    public static readonly PathTable Table = new()
    {
        { "hero/clear_skin", See },
    };

    private static ClearNewSkinData See(Request request)
    {
        request.Player.FindSkin(request.Number("id")).is_new = false;
        return new() { done = true };
    }
}
