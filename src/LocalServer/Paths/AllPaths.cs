namespace LocalServer;

/// <summary>
/// All paths that the server answers. To add one, write a method in the file of its screen and a line in the table at the top
/// of that file. The table of a new file is added here.
///
/// <code>
/// { "social/collect_invs_award", CollectInvitationAward },
///
/// private static DailyBonusItem CollectInvitationAward(Request request)
/// {
///     var (player, number) = (request.Player, request.Number("key"));
///     if (number &lt; 1 || number > player.Invited.Count
///         || InvitationAwards.ElementAtOrDefault(number - 1) is not { } award)
///         throw new Refused(ErrorCode.InvalidRequest, "too few players have accepted an invitation");
///     player.Claims.Take("invitations", $"{number}");
///     var answer = new DailyBonusItem { invs_collected = player.Claims.KeysOf("invitations") };
///     new Grant(request, answer).Add(award.type, award.value);
///     return answer;
/// }
/// </code>
///
/// The method reads the request, changes the player and returns the record that the game reads, or null if it reads none. All
/// changes are saved together before the answer is sent. If the method throws <see cref="Refused"/> or any other exception,
/// nothing is changed.
/// <list type="bullet">
/// <item>Prices: <see cref="Player.Pay(string, int)"/>, which refuses to take more than the player has seen. The answer has the
/// balance after paying, but without what <see cref="Grant"/> adds, as the game adds that itself. The game keeps balances that
/// aren't in the answer.</item>
/// <item>Rewards: <see cref="Grant"/>, after <see cref="Claims"/> for rewards that can be collected only once.</item>
/// <item>A request that is repeated because its answer was lost doesn't reach the method: see <see cref="RawRequest"/>.</item>
/// <item>Other players: <see cref="Accounts.FindPlayer"/> on <see cref="Request.Store"/>, to change them as well, and
/// <see cref="Request.Pushes"/> to inform them at once. Leaderboards: <see cref="Store.Leaderboard"/>. Clans:
/// <see cref="Clans"/>.</item>
/// <item>A path that only reads must not change anything, as it would fail on a full disk: see
/// <see cref="Request.BeforeNextRequest"/>.</item>
/// <item>Prices and limits are in <see cref="AppSettings"/>, which here holds the server's own files. Formulas are in Rules.
/// Random numbers come from <see cref="Request.Random"/>, the time from <see cref="Request.Now"/>. Save the time when something
/// ends, not the seconds left until then.</item>
/// </list>
/// </summary>
internal static class AllPaths
{
    public static readonly PathTable Table = Join(
        MainPaths.Table,
        SettingsPaths.Table,
        EnergyPaths.Table,
        ShopPaths.Table,
        ChestPaths.Table,
        OfferPaths.Table,
        HeroPaths.Table,
        InventoryPaths.Table,
        RerollPaths.Table,
        WorkshopPaths.Table,
        SkinPaths.Table,
        GemPaths.Table,
        JewelryPaths.Table,
        RuneAndPetPaths.Table,
        PowerPaths.Table,
        TalentPaths.Table,
        ClanPaths.Table,
        ClanFoundingPaths.Table,
        ClanMemberPaths.Table,
        ClanChatPaths.Table,
        ClanChestPaths.Table,
        ClanTopPaths.Table,
        SocialPaths.Table,
        TopPaths.Table,
        CampaignPaths.Table,
        BossPaths.Table,
        ArenaPaths.Table,
        TourPaths.Table,
        SeasonPaths.Table,
        FightPaths.Table,
        MinePaths.Table,
        DailyPaths.Table,
        QuestPaths.Table,
        WheelPaths.Table,
        DevelopmentPaths.Table);

    /// <summary>Throws if a path is in two tables.</summary>
    public static PathTable Join(params PathTable[] tables)
    {
        var all = new PathTable();
        foreach (var (path, answer) in tables.SelectMany(table => table))
            all.Add(path, answer);
        return all;
    }
}

/// <summary>The method that answers each path.</summary>
internal sealed class PathTable : Dictionary<string, Func<Request, object?>>;
