namespace LocalServer;

/// <summary>What has gone into a clan's chest in one round, but for the wins of the computer's players: those follow from their habits.</summary>
internal sealed class ClanChest
{
    public int Round;

    public List<ChestPart> Parts = [];

    public int PartOf(int player) => Parts.Find(part => part.Player == player)?.Wins ?? 0;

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

/// <summary>A chest that a player has helped to fill, until he collects it.</summary>
internal sealed class ChestClaim
{
    public int Round;

    /// <summary>The clan whose chest it is; 0 once <see cref="Level"/> can't change any more.</summary>
    public int Clan;

    /// <summary>What it had reached when the player left, or when the clan forgot the round.</summary>
    public int Level;
}

internal sealed partial class Player
{
    /// <summary>One for each round in which he has won something for a clan, the oldest first.</summary>
    public List<ChestClaim> ClanChests = [];
}
