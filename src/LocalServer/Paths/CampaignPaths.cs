namespace LocalServer;

/// <summary>The campaign's map and what stands before each of its fights.</summary>
internal static class CampaignPaths
{
    public static readonly PathTable Table = new()
    {
        { "campaign", Load },
        { "campaign/get_ready", GetReady },
        { "main/buy_wopp_base", WeakenOpponent },
        { "campaign/time_machine", UseTimeMachine },
        { "campaign/speedup_tmc", ChargeTimeMachine },
    };

    private static CampaignData Load(Request request)
    {
        var progress = request.Player.Campaign;
        return new()
        {
            timemachine = progress.Round,
            data = [.. CampaignFights.Reached(progress).Select(level => new CampaignItemData
            {
                key = level.id,
                stars = progress.Stars.GetValueOrDefault(level.id),
                finished = progress.Stars.ContainsKey(level.id),
                rewards = level.rewards,
            })],
            player_params = request.Player.Params(request.Now),
            batt_wopp_base = WeakeningState(progress),
        };
    }

    private static ArenaDuelData GetReady(Request request)
    {
        var (player, level) = (request.Player, CampaignFights.FindLevel(request));
        var rewards = CampaignFights.Rewards(player, level, won: true);
        return new()
        {
            win_coins = rewards.coins,
            win_crystals = rewards.crystals,
            win_expa = rewards.expa,
            energy = player.HasUnfinishedFight("campaign", level.id) ? 0 : level.Energy(!rewards.first_round, player.Campaign.Round),
            players = CampaignFights.Meet(player, level, request.Now).Players(),
            location = level.location,
            levelId = level.id,
            batt_wopp_base = WeakeningState(player.Campaign),
        };
    }

    /// <summary>Holds until a fight of the campaign has ended, so nobody pays for it twice.</summary>
    private static WeakingBuyData WeakenOpponent(Request request)
    {
        var player = request.Player;
        var price = AppSettings.global.batt_weaking_opp_base_price;
        if (price[0] == "")
            throw new Refused(Code.Senseless, "opponents can't be weakened");
        if (!player.Campaign.Weakened && price[0] != "ads")
            player.Pay(price);
        player.Campaign.Weakened = true;
        return new() { coins = player.Wallet.coins, done = true };
    }

    private static int WeakeningState(CampaignProgress progress) =>
        progress.Weakened ? 1 : AppSettings.global.batt_weaking_opp_base_price[0] == "" ? -1 : 0;

    /// <summary>With "jump" the player begins the campaign anew; else he only looks.</summary>
    private static object UseTimeMachine(Request request)
    {
        var (player, progress) = (request.Player, request.Player.Campaign);
        if (request.Text("jump") != "1")
            return new TimeMachineData
            {
                timemachine = progress.Round,
                crystals = player.Wallet.crystals,
                jump_crystals = AppSettings.campaign.tmc_crystals,
                exp_time = SecondsToCharge(request),
                can_jump = CanJump(request),
            };
        if (!CanJump(request))
            throw new Refused(Code.Senseless, "the time machine can't jump now");
        player.Campaign = new() { Round = progress.Round + 1, ChargedAt = request.Now + CampaignProgress.ChargeSeconds, Weakened = progress.Weakened };
        // Its level is another one now.
        player.Fight = null;
        player.Wallet.crystals += AppSettings.campaign.tmc_crystals;
        return Load(request);
    }

    private static TimeMachineSpeedUpData ChargeTimeMachine(Request request)
    {
        var player = request.Player;
        if (!player.Campaign.IsDone)
            throw new Refused(Code.Senseless, "the time machine waits for the campaign to be won");
        if (SecondsToCharge(request) > 0)
        {
            player.Pay("ruby", AppSettings.global.camp_speedup_tmc_price_v203);
            player.Campaign.ChargedAt = request.Now;
        }
        return new() { ruby = player.Wallet.ruby, exp_time = SecondsToCharge(request), can_jump = CanJump(request) };
    }

    private static bool CanJump(Request request) => request.Player.Campaign.IsDone && SecondsToCharge(request) < 0;

    /// <summary>-1 when it is charged, and as long as the campaign isn't won: then it is locked, whatever its charge.</summary>
    private static int SecondsToCharge(Request request) =>
        request.Player.Campaign is { IsDone: true, ChargedAt: var end } && end - request.Now is > 0 and var left ? left : -1;
}
