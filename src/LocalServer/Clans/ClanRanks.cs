namespace LocalServer;

/// <summary>The rights of each clan rank, from <see cref="Const.CLAN_USER"/> to <see cref="Const.CLAN_OWNER"/>.</summary>
internal static class ClanRanks
{
    /// <summary>Below the lowest rank: the member is expelled.</summary>
    public const int Expelled = Const.CLAN_USER - 1;

    /// <summary>The right to invite players and to answer requests to join.</summary>
    public static bool CanAdmit(int rank) => rank >= Const.CLAN_USER1;

    public static bool CanEdit(int rank) => rank >= Const.CLAN_SUROK;

    /// <summary>
    /// The new rank of a member whom another one promotes or demotes by one step; null if he isn't allowed to. A member can be
    /// promoted up to the other one's own rank, which is how a leader hands over.
    /// </summary>
    /// <param name="rank">Of the member who promotes or demotes.</param>
    /// <param name="memberRank">Of the member who is promoted or demoted.</param>
    public static int? GetNewRank(int rank, int memberRank, bool up)
    {
        if (memberRank >= rank || (up && rank < Const.CLAN_SUROK))
            return null;
        return up ? memberRank + 1 : memberRank - 1;
    }
}
