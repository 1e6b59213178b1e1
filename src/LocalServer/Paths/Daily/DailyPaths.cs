namespace LocalServer;

/// <summary>The daily bonus. Who asks twice, or from two games, gets once; the second answer only tells how things stand.</summary>
internal static class DailyPaths
{
    public static readonly PathTable Table = new()
    {
        { "main/daily_bonus2_collect", Collect },
        { "main/daily_bonus2_collect_mega", CollectMega },
    };

    private const string ForOwned = "30";

    private static DailyBonusItem Collect(Request request)
    {
        var award = request.Player.Bonus.Take(request.Now);
        return Give(request, award?.type, award?.value);
    }

    private static DailyBonusItem CollectMega(Request request)
    {
        var award = request.Player.Bonus.TakeMega();
        return Give(request, award?.type, award?.value);
    }

    private static DailyBonusItem Give(Request request, string? type, string? value)
    {
        var bonus = request.Player.Bonus.Send(request.Now);
        var answer = new DailyBonusItem { collect_cnt = bonus.collect_cnt, mega = bonus.mega, mega_keys = bonus.mega_keys };
        if (type == null)
            return answer;
        // From the second round on the player has it already.
        if (request.Player.Owns(type, value!))
            (type, value) = ("ruby", ForOwned);
        new Grant(request, answer).Add(type, value!);
        return answer;
    }
}
