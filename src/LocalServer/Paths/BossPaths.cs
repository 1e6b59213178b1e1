namespace LocalServer;

/// <summary>The ladder of bosses.</summary>
internal static class BossPaths
{
    public static readonly PathTable Table = new()
    {
        { "boss_battle", Load },
        { "boss_battle/join_battle", Load },
        { "boss_battle/reset_battle", Reset },
        { "boss_battle/select_buff", ChooseBuff },
        { "boss_battle/change_buffs", ChangeBuffs },
        { "boss_battle/buy_weakings", request => Weaken(request, forVideo: false) },
        { "boss_battle/ads_weakings", request => Weaken(request, forVideo: true) },
        { "boss_battle/buy_attempt", request => BuyAttempt(request, AppSettings.bossBattle.attempt_price) },
        { "boss_battle/ads_attempt", request => BuyAttempt(request, 0) },
        { "boss_battle/get_ready", GetReady },
    };

    private static SettingsBossBattle Settings => AppSettings.bossBattle;

    /// <summary>The ladder. It starts anew if the player has none or its period is over.</summary>
    private static BossBattleData Load(Request request)
    {
        var (player, ladder) = (request.Player, request.Player.Bosses);
        if (player.Level < AppSettings.permits.lvl_boss_battle)
            throw new Refused(ErrorCode.InvalidRequest, "the hero's level is too low for the bosses");
        if (ladder.IsOver(request.Now))
            ladder.StartPeriod(player, request.Now, request.Random);
        return CreateData(request);
    }

    private static BossBattleData Reset(Request request)
    {
        var (player, ladder, now) = (request.Player, request.Player.Bosses, request.Now);
        if (ladder.IsOver(now) || ladder.Number == 1)
            return Load(request);
        if (ladder.Resets >= Settings.reset_limit)
            throw new Refused(ErrorCode.InvalidRequest, "there is no reset left in this period");
        if (player.PremiumSecondsLeft(now) > 0 && ladder.PremiumResets < AppSettings.global.bossbat_premium_reset_limit)
            ladder.PremiumResets++;
        else if (!player.TryUseTicket("bossbat_reset"))
            player.Pay(AppSettings.global.bossbat_reset_price_v203);
        ladder.Reset(player, now, request.Random);
        return CreateData(request);
    }

    private static BuffSelectData ChooseBuff(Request request)
    {
        var (ladder, buff) = (request.Player.Bosses, request.Text("buff"));
        if (!ladder.Offer.Contains(buff))
            throw new Refused(ErrorCode.InvalidRequest, $"the buff \"{buff}\" isn't offered");
        ladder.Buffs[buff] = ladder.Buffs.GetValueOrDefault(buff) + 1;
        ladder.Offer = [];
        return new() { buff_cnt = ladder.Buffs[buff] };
    }

    private static ChangeBuffsData ChangeBuffs(Request request)
    {
        var (player, ladder) = (request.Player, request.Player.Bosses);
        if (ladder.Offer.Count == 0 || ladder.Changes >= Settings.buff_chg_limit)
            throw new Refused(ErrorCode.InvalidRequest, "the buffs can't be changed now");
        ladder.Changes++;
        ladder.Offer = Bosses.DrawHeroBuffs(player.ToContender(request.Now), ladder.Buffs, request.Random, refused: ladder.Offer);
        return new() { rnd_buffs = string.Join(';', ladder.Offer) };
    }

    private static WeakingBuyData Weaken(Request request, bool forVideo)
    {
        var (player, ladder) = (request.Player, request.Player.Bosses);
        BossFights.FindBoss(request);
        var weakening = request.Text("weaking");
        var row = AppSettings.global.bossbat_weakings_price_new.Find(row => row.keyword == weakening)
            ?? throw new Refused(ErrorCode.InvalidRequest, $"there is no weakening \"{weakening}\"");
        var cancelled = ladder.Weaken(weakening)
            ?? throw new Refused(ErrorCode.InvalidRequest, $"the weakening \"{weakening}\" can't be applied once more");

        if (!forVideo)
            player.Pay("coins", row.price);
        else if (ladder.AdsToday(request.Now) < AppSettings.global.bossbat_weakings_ads_day_limit)
            ladder.CountAd(request.Now);
        else
            throw new Refused(ErrorCode.InvalidRequest, "today's weakenings for videos are used up");
        return new()
        {
            coins = player.Wallet.coins,
            done = true,
            null_buff_old = cancelled,
            wbtn_ads = WeakeningsForVideos(request),
        };
    }

    private static BossBattleAttemptBuyData BuyAttempt(Request request, int price)
    {
        var (player, ladder) = (request.Player, request.Player.Bosses);
        BossFights.FindBoss(request);
        if (ladder.NoAttempt)
            player.Pay("coins", price);
        ladder.NoAttempt = false;
        return new() { coins = player.Wallet.coins, done = true };
    }

    private static ArenaDuelData GetReady(Request request)
    {
        var player = request.Player;
        var boss = BossFights.FindBoss(request);
        var match = BossFights.CreateMatch(player, boss, request.Now);
        return new()
        {
            win_expa = BossFights.GetExperience(player, won: true),
            players = match.ToDuelPlayers(),
            location = match.Location,
            no_attempt = player.Bosses.NoAttempt,
            levelId = $"{boss.id}",
        };
    }

    private static BossBattleData CreateData(Request request)
    {
        var (player, ladder) = (request.Player, request.Player.Bosses);
        return new()
        {
            id = ladder.Number,
            exp_time = ladder.End - request.Now,
            reset_cnt = ladder.Resets,
            bossbat_reset = player.TicketsLeft("bossbat_reset"),
            bossbat_weakings = player.TicketsLeft("bossbat_weakings"),
            rst_premium_cnt = ladder.PremiumResets,
            ruby_aw_history = string.Join(',', ladder.RubyLeft),
            coins = player.Wallet.coins,
            ruby = player.Wallet.ruby,
            my_buffs = FormatCounts(ladder.Buffs),
            boss_buffs = string.Join(';', ladder.BossBuffs),
            weakings = FormatCounts(ladder.Weakenings),
            rnd_buffs = string.Join(';', ladder.Offer),
            ads_chgbuffs_cnt = ladder.Changes,
            wbtn_ads = WeakeningsForVideos(request),
            no_attempt = ladder.NoAttempt,
        };
    }

    private static string FormatCounts(Dictionary<string, int> buffs) =>
        string.Join(';', buffs.Select(buff => $"{buff.Key}:{buff.Value}"));

    private static string WeakeningsForVideos(Request request) =>
        request.Player.Bosses.AdsToday(request.Now) < AppSettings.global.bossbat_weakings_ads_day_limit
            ? string.Join(',', AppSettings.global.bossbat_weakings_price_new.Select(row => row.keyword))
            : "";
}
