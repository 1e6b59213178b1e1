namespace LocalServer;

/// <summary>What the jeweller has on his bench for a player.</summary>
internal sealed partial class Player
{
    public GemJob GemJob = new();

    /// <summary>The last merge, with both gems' numbers, for a player whose answer was lost.</summary>
    public MergeGemData? LastMerge;
}

/// <summary>A gem that is being cut.</summary>
internal sealed class GemJob
{
    /// <summary>The kind of gem; "" when there is none.</summary>
    public string Keyword = "";

    public int Begun;
    public int Seconds;

    /// <summary>The number of the gem that came of the last job.</summary>
    public int Result;

    public bool Runs => Keyword != "";

    public string State => Runs ? "inprogress" : "idle";

    /// <summary>Seconds until it is done. The computer's clock may have been put back meanwhile.</summary>
    public int Left(int now) => Runs ? Math.Clamp(Begun + Seconds - now, 0, Seconds) : 0;

    /// <summary>The same for the red dots: -1 for none. A dot comes on when its time is over, so what is done has a last second.</summary>
    public int Indicator(int now) => Runs ? Math.Max(1, Left(now)) : -1;
}
