namespace LocalServer;

/// <summary>
/// Every path the server answers. A new one is a method in the file of its screen and a line in the table above it; the
/// table of a new file is added here.
///
/// <code>
/// { "social/collect_invs_award", CollectPrize },
///
/// private static DailyBonusItem CollectPrize(Request request)
/// {
///     var (player, number) = (request.Player, request.Number("key"));
///     if (number &lt; 1 || number > player.Invited.Count || Prizes.ElementAtOrDefault(number - 1) is not { } prize)
///         throw new Refused(Code.Senseless, "too few friends have come");
///     player.Claims.Take("invitations", $"{number}");
///     var answer = new DailyBonusItem { invs_collected = player.Claims.Of("invitations") };
///     new Grant(request, answer).Add(prize.type, prize.value);
///     return answer;
/// }
/// </code>
///
/// The method looks at the request, changes what it likes and returns the record that the game reads, or null when the game
/// doesn't. All it has changed is kept together before the answer goes out; <see cref="Refused"/>, like any failure, at any
/// time makes it undone.
/// <list type="bullet">
/// <item>Prices: <see cref="Player.Pay"/>. The answer names the balance after paying, before what <see cref="Grant"/> adds,
/// as the game counts both; a balance that isn't named stays.</item>
/// <item>Rewards: <see cref="Grant"/>, after <see cref="Claims"/> for what one gets only once.</item>
/// <item>A request that comes again because its answer was lost never reaches the method: see <see cref="Asked"/>.</item>
/// <item>Other players: <see cref="Accounts.FindPlayer"/> on <see cref="Request.Store"/>, to change them as well, and
/// <see cref="Request.Pushes"/> to tell them at once. Leaderboards: <see cref="Store.Board"/>. Clans: <see cref="Clans"/>.</item>
/// <item>A path that only reads changes nothing, or it fails on a full disk: see <see cref="Request.ShowOnce"/>.</item>
/// <item>Prices and limits stand in <see cref="AppSettings"/>, which holds the server's own files here, formulas in Rules.
/// Chance comes from <see cref="Request.Random"/>, time from <see cref="Request.Now"/>: keep when something ends, never
/// what is left until then.</item>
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
        RunePaths.Table,
        PetPaths.Table,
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

    /// <summary>A path that stands in two tables is an error.</summary>
    public static PathTable Join(params PathTable[] tables)
    {
        var all = new PathTable();
        foreach (var (path, answer) in tables.SelectMany(table => table))
            all.Add(path, answer);
        return all;
    }
}

/// <summary>What answers each path.</summary>
internal sealed class PathTable : Dictionary<string, Func<Request, object?>>;
