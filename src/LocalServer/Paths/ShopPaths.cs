using System.Globalization;

namespace LocalServer;

/// <summary>What is sold for ruby, and ruby itself.</summary>
internal static class ShopPaths
{
    public static readonly PathTable Table = new()
    {
        { "shop2/resources_buy", BuyResources },
        { "shop2/ruby_buy", BuyRuby },
    };

    /// <summary>What was missing for something else, as "coins:150;dust:20". The price is the one that the game has shown.</summary>
    private static CollectedResourcesData BuyResources(Request request)
    {
        var (player, shop) = (request.Player, AppSettings.shop2);
        var wanted = request.Text("resources").Split(';').Select(Read).ToList();
        if (wanted.Exists(row => shop.ResourceRate(row.Name) == null))
            throw new Refused(Code.Senseless, "this is not for sale");
        player.Pay("ruby", shop.ResourcesPrice(wanted));
        var answer = new CollectedResourcesData { ruby = player.Wallet.ruby };
        var grant = new Grant(request, answer);
        foreach (var (name, amount) in wanted)
            grant.Add(name, amount);
        return answer;
    }

    private static (string Name, int Amount) Read(string row) =>
        row.Split(':') is [var name, var text] && int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var amount) && amount > 0
            ? (name, amount)
            : throw new Refused(Code.Senseless, $"\"{row}\" is no resource");

    /// <summary>On this machine there is nobody to take money, so the packs are gifts.</summary>
    private static ShopBuyData BuyRuby(Request request)
    {
        var pack = AppSettings.shop2.shop2_ruby.Find(pack => pack.key == request.Number("key")) ?? throw new Refused(Code.Senseless, "there is no such pack");
        var answer = new ShopBuyData();
        new Grant(request, answer).Add("ruby", pack.amount + pack.bonus);
        return answer;
    }
}
