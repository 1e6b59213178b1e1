namespace LocalServer;

/// <summary>What the jeweller has on his bench for a player.</summary>
internal sealed partial class Player
{
    public GemJob GemJob = new();
}

/// <summary>A gem that is being cut.</summary>
internal sealed class GemJob : Job
{
    public string Keyword = "";
}
