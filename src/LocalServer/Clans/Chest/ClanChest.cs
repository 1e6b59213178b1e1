namespace LocalServer;

/// <summary>
/// The wins that members have added to a clan's chest in one round. Those of computer players are computed as long as they belong
/// to the clan: see <see cref="Personality.CountWins"/>.
/// </summary>
internal sealed class ClanChest
{
    public int Round;

    public List<ChestPart> Parts = [];

    public int WinsOf(int player) => Parts.Find(part => part.Player == player)?.Wins ?? 0;

    public void Add(int player, int wins)
    {
        if (Parts.Find(part => part.Player == player) is { } part)
            part.Wins += wins;
        else if (wins > 0)
            Parts.Add(new() { Player = player, Wins = wins });
    }
}

internal sealed class ChestPart
{
    public int Player;
    public int Wins;
}

/// <summary>A player's right to a chest that he has helped to fill, until he opens it.</summary>
internal sealed class ChestClaim
{
    public int Round;

    /// <summary>Id of the clan; 0 once <see cref="Level"/> is final.</summary>
    public int Clan;

    /// <summary>The chest's level when the player left the clan, or when the clan deleted the round.</summary>
    public int Level;
}

internal sealed partial class Player
{
    /// <summary>One for each round in which the player has won fights for a clan, oldest first.</summary>
    public List<ChestClaim> ClanChests = [];
}
