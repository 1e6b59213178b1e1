namespace LocalServer;

internal sealed partial class Player
{
    public GemJob GemJob = new();
}

/// <summary>A gem that the jeweller cuts.</summary>
internal sealed class GemJob : Job
{
    /// <summary>The gem's kind.</summary>
    public string Keyword = "";
}
