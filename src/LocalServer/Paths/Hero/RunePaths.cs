namespace LocalServer;

internal static class RunePaths
{
    public static readonly PathTable Table = new()
    {
        { "hero/wear_rune", Wear },
        { "hero/takeoff_rune", TakeOff },
        { "hero/clear_rune", MarkSeen },
    };

    /// <summary>A hero wears one rune in each slot.</summary>
    private static RuneWearData Wear(Request request)
    {
        var rune = request.Player.FindRune(request.Text("key"));
        var worn = request.Player.Runes.Find(other => other.is_wearing && other.slottype == rune.slottype && other != rune);
        worn?.is_wearing = false;
        rune.is_wearing = true;
        rune.is_new = false;
        return new() { rune = rune.key, prev_item = worn?.key ?? "" };
    }

    private static RuneWearData TakeOff(Request request)
    {
        var rune = request.Player.FindRune(request.Text("key"));
        rune.is_wearing = false;
        return new() { rune = rune.key };
    }

    private static ClearNewRuneData MarkSeen(Request request)
    {
        request.Player.FindRune(request.Text("key")).is_new = false;
        return new() { done = true };
    }
}
