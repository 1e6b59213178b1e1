namespace LocalServer;

/// <summary>What each rank of a clan may do, from <see cref="Const.CLAN_USER"/> to <see cref="Const.CLAN_OWNER"/>.</summary>
internal static class ClanRanks
{
    /// <summary>The rank below the lowest: out of the clan.</summary>
    public const int Out = Const.CLAN_USER - 1;

    /// <summary>Invites players, and answers those who want to join.</summary>
    public static bool CanAdmit(int rank) => rank >= Const.CLAN_USER1;

    public static bool CanEdit(int rank) => rank >= Const.CLAN_SUROK;

    /// <summary>
    /// The rank that a member gives to one below him when he moves him by a step; null when he may not. He raises him up to
    /// his own, as a leader does who hands over.
    /// </summary>
    public static int? Move(int rank, int other, bool up) =>
        other >= rank || (up && rank < Const.CLAN_SUROK) ? null : up ? other + 1 : other - 1;
}
