namespace LocalServer;

internal static class EnergyPaths
{
    public static readonly PathTable Table = new()
    {
        { "main/get_my_energy", Get },
        { "main/energy_refill_new", Refill },
    };

    private static UpdateEnergyData Get(Request request) => new() { energy = request.Player.Energy.ToData(request.Now) };

    private static EnergyBuyData Refill(Request request)
    {
        var (player, energy, now) = (request.Player, request.Player.Energy, request.Now);
        switch (request.Text("type"))
        {
            // Fills energy up to its limit. The configuration names the resource that this costs.
            case "coins":
                var full = energy.ToData(now);
                var (resource, price) = AppSettings.global.EnergyFillPrice(full.count, full.limit);
                player.Pay(resource, price);
                energy.Fill(now);
                energy.Bought++;
                break;
            case "mega":
                player.Pay("ruby", AppSettings.global.energy_mega_price_v203);
                energy.Add(AppSettings.energy.mega_count, now);
                energy.Bought++;
                break;
            case "ads":
                if (energy.TryCountAd(now))
                    energy.Add(AppSettings.energy.ads_count, now);
                break;
            default:
                throw new Refused(ErrorCode.InvalidRequest, "there is no such refill");
        }
        return new EnergyBuyData { energy = energy.ToData(now), coins = player.Wallet.coins, ruby = player.Wallet.ruby };
    }
}
