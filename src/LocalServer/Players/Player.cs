using System.Globalization;

namespace LocalServer;

/// <summary>
/// All the server knows of a player: the one truth, kept as one record. Each part has a class or a file of its own here;
/// a new feature adds its part. Moments are kept in the server's time, never as what is left until then.
/// </summary>
internal sealed partial class Player
{
    public int Id;

    /// <summary>Whose player this is; see <see cref="Accounts"/>.</summary>
    public string Account = "";

    public string Nick = "";

    /// <summary>The hero's model; empty until the player has chosen one.</summary>
    public string Skin = "";

    public string Country = "INT";
    public string Language = "";
    public bool Music = true;
    public bool Sfx = true;

    /// <summary>The sequences of the guide that are done, as the game writes them.</summary>
    public string Guide = "";

    public BuyResourcesData Wallet = new();
    public Energy Energy = new();

    /// <summary>What everybody may know of a player.</summary>
    public ProfileData ToProfile() => new()
    {
        id = Id,
        id_enc = Id.ToString("X", CultureInfo.InvariantCulture),
        nick = Nick,
        skin = Skin,
        country = Country,
        level = Level,
        expa = Experience,
        music = Music,
        sfx = Sfx,
        timemachine = Campaign.Round,
        cam_id = Campaign.Number,
        bt_inter_cnt = Guesses,
        league = Season.League,
        rating = Season.Rating,
    };

    public Face ToFace() => new() { Nick = Nick, Country = Country, Skin = Skin, Level = Level, Power = Power, Wins = Wins, Clan = Clan };

    /// <summary>Attack and health of all he wears, as one number to compare players by.</summary>
    public int Power => (int)Items.Where(static item => item.is_wearing).Sum(static item => item.value);

    /// <summary>Takes the price, or refuses the request.</summary>
    /// <param name="resource">A name of the wallet.</param>
    public void Pay(string resource, int price)
    {
        if (Wallet[resource] < price)
            throw new Refused(resource switch
            {
                "coins" => Code.NoCoins,
                "ruby" => Code.NoRuby,
                "crystals" => Code.NoCrystals,
                "tal_pts" => Code.NoTalentPoints,
                "tokens" => Code.NoTokens,
                _ => Code.NoParts,
            });
        Wallet[resource] -= price;
    }

    /// <summary>Takes a price of the configuration, a resource and its amount. Without a resource it is free.</summary>
    public void Pay(string[] price)
    {
        if (price is [not "", _])
            Pay(price[0], int.Parse(price[1], CultureInfo.InvariantCulture));
    }

    /// <summary>Takes several resources. What has no price isn't for sale.</summary>
    public void Pay(List<(string Name, int Amount)> price)
    {
        if (!price.Exists(cost => cost.Amount > 0))
            throw new Refused(Code.Senseless, "this is not for sale");
        foreach (var (resource, amount) in price)
            Pay(resource, amount);
    }
}
