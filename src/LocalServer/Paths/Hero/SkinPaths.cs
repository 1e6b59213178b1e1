namespace LocalServer;

internal static class SkinPaths
{
    public static readonly PathTable Table = new()
    {
        { "hero/wear_skin", Wear },
        { "hero/takeoff_skin", TakeOff },
        { "hero/clear_skin", MarkSeen },
    };

    /// <summary>A hero wears one skin for the armour, one for the weapon and one for the shield.</summary>
    private static SkinWearData Wear(Request request)
    {
        var skin = request.Player.FindSkin(request.Number("id"));
        return new() { prev_skin = skin.Wear(request.Player.Skins)?.id ?? 0 };
    }

    private static SkinUnwearData TakeOff(Request request)
    {
        request.Player.FindSkin(request.Number("id")).is_wearing = false;
        return new() { done = true };
    }

    private static ClearNewSkinData MarkSeen(Request request)
    {
        request.Player.FindSkin(request.Number("id")).is_new = false;
        return new() { done = true };
    }
}
