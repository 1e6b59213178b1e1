using System.Globalization;

namespace LocalServer;

/// <summary>The wheel of fortune and its tokens.</summary>
internal static class WheelPaths
{
    public static readonly PathTable Table = new()
    {
        { "event_fortune_wheel", Load },
        { "event_fortune_wheel/wheel_spin", Spin },
        { "event_fortune_wheel/ads_tokens", WatchVideo },
        { "shop2/tokens_buy", BuyTokens },
    };

    private const int EventDays = 7;

    /// <summary>One event follows the other, each with its own main award.</summary>
    public static EventData Event(Request request)
    {
        var (player, today, awards) = (request.Player, Days.Of(request.Now), AppSettings.eventsAwards.items);
        return new()
        {
            keyword = "fortune_wheel",
            state = "inprogress",
            exp_stamp = (EventDays - 1 - today % EventDays) * Days.Seconds + Days.Left(request.Now),
            ads_spin_exp = player.Wheel.VideoLeft(request.Now),
            tokens = player.Wallet.tokens,
            bon_freespin = player.Wheel.FreeSpins(request.Now),
            awards = awards[today / EventDays % awards.Count].keyword,
        };
    }

    private static EventWheelData Load(Request request) => request.Player.Wheel.Send(request.Player.Wallet.tokens, request.Now);

    /// <summary>The answer names the balance before the prize, which the game adds when the wheel stands still.</summary>
    private static SpinWheelData Spin(Request request)
    {
        var (player, wheel) = (request.Player, request.Player.Wheel);
        if (player.Level < AppSettings.permits.lvl_events || request.Text("pay_type") != "tokens")
            throw new Refused(Code.Senseless, "the wheel isn't open for that");
        // Nobody shall win a chest that he can't take.
        if (player.CellsUsed >= player.Room)
            throw new Refused(Code.InventoryFull);
        if (!wheel.TakeFreeSpin(request.Now))
            player.Pay("tokens", AppSettings.eventWheel.evt_spin_price);
        var answer = new SpinWheelData { tokens = player.Wallet.tokens };
        var (prize, times) = wheel.Draw(request.Random);
        (answer.win_key, answer.win_sector) = (prize.key, prize.key);
        if (prize.key == "chest")
        {
            answer.win_value = 1;
            new Grant(request, answer).Add("chest", prize.value);
        }
        else
        {
            answer.win_value = int.Parse(prize.value, CultureInfo.InvariantCulture) * times;
            new Grant(request, null).Add(prize.key, answer.win_value);
            if (prize.key == "energy")
                answer.energy = player.Energy.Send(request.Now);
        }
        var isBonus = wheel.Advance(request.Random);
        answer.bonus_spins_progress = isBonus ? AppSettings.eventWheel.evt_bonus_spins : wheel.Progress;
        answer.bon_freespin = wheel.FreeSpins(request.Now);
        answer.bon_double = isBonus && wheel.Bonus == "double" ? 1 : 0;
        answer.bon_superchance = isBonus && wheel.Bonus == "superchance" ? 1 : 0;
        player.Quests.Count("wheel_spin");
        return answer;
    }

    private static SpinWheelData WatchVideo(Request request)
    {
        var (player, wheel) = (request.Player, request.Player.Wheel);
        if (wheel.VideoLeft(request.Now) == 0)
        {
            player.Wallet.tokens += AppSettings.eventWheel.evt_ads_tokens;
            wheel.NextVideo = request.Now + AppSettings.eventWheel.evt_ads_time;
        }
        return new() { tokens = player.Wallet.tokens, ads_spin_exp = wheel.VideoLeft(request.Now) };
    }

    private static ShopBuyData BuyTokens(Request request)
    {
        var pack = AppSettings.shop2.shop2_tokens.Find(pack => pack.key == request.Number("key")) ?? throw new Refused(Code.Senseless, "there is no such pack");
        request.Player.Pay("ruby", int.Parse(pack.price, CultureInfo.InvariantCulture));
        var answer = new ShopBuyData { ruby = request.Player.Wallet.ruby };
        new Grant(request, answer).Add("tokens", pack.amount + pack.bonus);
        return answer;
    }
}
