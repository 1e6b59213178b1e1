namespace LocalServer;

/// <summary>What the jeweller has on his bench for a player.</summary>
internal sealed partial class Player
{
    public GemJob GemJob = new();

    /// <summary>The last merge, with both gems' numbers, for a player whose answer was lost.</summary>
    public MergeGemData? LastMerge;
}

/// <summary>A gem that is being cut.</summary>
internal sealed class GemJob : Job
{
    public string Keyword = "";
}
