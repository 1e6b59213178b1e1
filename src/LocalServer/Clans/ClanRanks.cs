namespace LocalServer;

/// <summary>What each rank of a clan may do, from <see cref="Const.CLAN_USER"/> to <see cref="Const.CLAN_OWNER"/>.</summary>
internal static class ClanRanks
{
    /// <summary>The rank below the lowest: out of the clan.</summary>
    public const int Out = Const.CLAN_USER - 1;

    /// <summary>Invites players, and answers those who want to join.</summary>
    public static bool CanAdmit(int rank) => rank >= Const.CLAN_USER1;

    public static bool CanEdit(int rank) => rank >= Const.CLAN_SUROK;

    /// <summary>The rank that a member gives to another one when he moves him by a step; null when he may not.</summary>
    public static int? Move(int rank, int other, bool up) => up
        ? rank == Const.CLAN_OWNER || (CanEdit(rank) && other < rank) ? other + 1 : null
        : other < rank ? other - 1 : null;
}
