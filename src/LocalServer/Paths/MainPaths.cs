using System.Globalization;

namespace LocalServer;

/// <summary>The profile, the guide, the choice of a hero, and crash reports.</summary>
internal static class MainPaths
{
    public static readonly PathTable Table = new()
    {
        { "main", Load },
        { "main/get_intro", GetGuide },
        { "main/set_intro", SetGuide },
        { "main/select_skin", SelectSkin },
        { "main/reset_profile", Reset },
        { "main/set_apns_token", RegisterPushes },
        { "main/crash_report", SaveCrashReport },
    };

    /// <summary>Below this level there is no daily bonus, as the first minutes of the game have enough to show.</summary>
    private const int MinDailyBonusLevel = 6;

    private const string ReportsFile = "crash_reports.txt";
    private const int MaxReportLength = 16 * 1024;
    private const int MaxFileLength = 256 * 1024;

    /// <summary>The state that all screens start with. Of items and skins it has only the worn ones.</summary>
    private static MainData Load(Request request)
    {
        var (player, now) = (request.Player, request.Now);
        player.Visits.GiveWelcomeReward(player, request.Random, request.Now);
        var answer = new MainData
        {
            profile = player.ToProfile(),
            items = player.Items.FindAll(item => item.is_wearing),
            skins = player.Skins.FindAll(skin => skin.is_wearing),
            runes = player.Runes,
            pets = player.Pets,
            player_params = player.Params(request.Now),
            indicators = new()
            {
                quests = player.Quests.HasRewards,
                social = player.JoinAward != "",
                friends = player.HasInvitationAward,
                gifts = player.Gifts.Ready != "",
                workshop_create_exp = player.Craft.RedDotSeconds(request.Now),
                workshop_melt_exp = player.Melting.RedDotSeconds(request.Now),
                jewelry_create_exp = player.GemJob.RedDotSeconds(request.Now),
                shop_daily_exp = player.Shop.SecondsToDailyChest(now),
                shop_ads_exp = player.Shop.SecondsToVideo(now),
            },
            offers = OfferCalendar.ListOpenOlder(player, request.Now),
            offers2 = OfferCalendar.ListOpen(player, request.Now),
            tournament = TourPaths.CreateSummary(request),
            season_prev_finished = request.FindClosedSeason() != null ? 1 : 0,
            forever_buffs = player.ForeverBuffs,
            top_daily = request.CreateTopData(),
            amp_data = player.Amplifications,
            o2store = player.ToStoreData(request.Now),
            clan = request.Store.ClanProfileOf(player),
            premium = player.PremiumSecondsLeft(request.Now),
            ruby_exp = player.Shop.SecondsToRuby(request.Now),
            mine = player.ToMineData(request.Now),
            chests = player.Chests,
            has_better_item = player.HasBetterItem(request.Now),
            tal_left_pts = player.Wallet.tal_pts,
            tal_data = player.Talents,
            loss = request.Store.Loss,
        };
        answer.clan.chest = request.ClanChests().ToData(player);
        answer.profile.coins = player.Wallet.coins;
        answer.profile.ruby = player.Wallet.ruby;
        answer.profile.dust = player.Wallet.dust;
        answer.profile.energy = player.Energy.ToData(request.Now);
        answer.profile.return_bonus = player.Visits.Welcome ?? new();
        answer.current_event = WheelPaths.CreateEventData(request);
        if (player.Level >= MinDailyBonusLevel)
            answer.daily_bonus = player.Bonus.ToData(player, request.Now);
        if (player.Visits.Welcome != null)
            request.BeforeNextRequest(static player => player.Visits.Welcome = null);
        if (!player.Bosses.IsOver(request.Now))
            (answer.profile.bbt_id, answer.profile.bbt_exp) = (player.Bosses.Number, player.Bosses.End - request.Now);
        // Saves the due offers with the time of this answer, so that they stay as the player has seen them.
        if (OfferCalendar.CreateDueOffers(player, now).Count > 0)
            request.BeforeNextRequest(player => OfferCalendar.CreateDueOffers(player, now).ForEach(player.AddOffer));
        if (player.LevelUp != null)
        {
            answer.profile.levelup = player.LevelUp;
            request.BeforeNextRequest(static player => player.LevelUp = null);
        }
        return answer;
    }

    private static object GetGuide(Request request) => new Dictionary<string, string> { ["value"] = request.Player.Guide };

    private static object? SetGuide(Request request)
    {
        request.Player.Guide = request.Text("value");
        return null;
    }

    private static object? SelectSkin(Request request)
    {
        var skin = request.Text("skin");
        if (skin is not ("gorvin" or "gorvin_f"))
            throw new Refused(ErrorCode.InvalidRequest, "there is no such hero");
        if (request.Player.Skin == "")
            request.Player.Skin = skin;
        return null;
    }

    private static object? Reset(Request request)
    {
        var player = request.Player;
        request.Store.LeaveTour(player);
        var fresh = request.Store.CreatePlayer(player.Id, player.Account, request.Random, request.Now);
        (fresh.Language, fresh.Clan) = (player.Language, player.Clan);
        fresh.CopyFriends(player);
        return null;
    }

    private static object? RegisterPushes(Request request)
    {
        request.Pushes.Claim(request.Text("token"), request.Player.Id);
        return null;
    }

    /// <summary>Adds a report to a file that keeps the newest ones.</summary>
    private static object? SaveCrashReport(Request request)
    {
        var text = request.Text("text");
        var time = DateTimeOffset.FromUnixTimeSeconds(request.Now).ToString("u", CultureInfo.InvariantCulture);
        var all = $"{request.Data.Read(ReportsFile)}{time} {request.Player.Id} {request.Text("version")}\n{Shorten(text)}\n\n";
        request.Data.Write(ReportsFile, all[Math.Max(0, all.Length - MaxFileLength)..]);
        return null;

        static string Shorten(string text) => text[..Math.Min(text.Length, MaxReportLength)];
    }
}
