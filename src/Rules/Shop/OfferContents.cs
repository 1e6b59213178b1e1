using System.Globalization;

namespace Rules;

/// <summary>Goods and prices of an offer, in one format for all six configuration files.</summary>
public sealed class OfferContents
{
    /// <summary>
    /// Type of the offers in "offers.json". They are only sent with the profile, and have their own screen and requests.
    /// </summary>
    public const string OlderType = "older";

    /// <summary>Keys of its texts begin with "Offer." and this keyword.</summary>
    public string Keyword { get; private init; } = "";

    public string Icon { get; private init; } = "";

    public string Skin { get; private init; } = "";

    /// <summary>Goods for each price.</summary>
    public List<List<OfferGood>> GoodsByPrice { get; private init; } = [];

    public string[] Prices { get; private init; } = [];

    /// <summary>Badge of each price: its kind and its value, such as a discount.</summary>
    public List<(string Key, string Value)> Badges { get; private init; } = [];

    /// <summary>Kind of all goods; "" if there are several kinds.</summary>
    public string OnlyKind => GoodsByPrice.SelectMany(static group => group).Select(static good => good.Name).Distinct().ToList() is [var kind] ? kind : "";

    /// <summary>All configured offers except the older ones. Daily offers are listed once for each range of player levels.</summary>
    public static IEnumerable<(string Type, int Id, int Level)> All =>
    [
        .. AppSettings.o2_fdo.items.Select(static item => ("fdo", item.id, 0)),
        .. AppSettings.o2_trigger.items.Select(static item => ("trigger", item.id, 0)),
        .. AppSettings.o2_special_offers.items.Select(static item => ("special_offer", item.id, 0)),
        .. from item in AppSettings.o2_single_offers.items from band in Enumerable.Range(1, AppSettings.o2_single_offers.config.Count) select ("single_offer", item.id, band),
        .. from item in AppSettings.o2_multi_offers.items from band in Enumerable.Range(1, AppSettings.o2_multi_offers.config.Count / 2) select ("multi_offer", item.id, band),
    ];

    /// <summary>Null if the configuration has no such offer, or not for the player level that it was made for.</summary>
    public static OfferContents? Find(Offer2Data offer) => Find(offer.off_type, offer.off_id, offer.ReadBuffer().level);

    public static OfferContents? Find(string type, int id, int level) => type switch
    {
        "fdo" => Create(AppSettings.o2_fdo.items.Find(item => item.id == id)),
        "trigger" => Create(AppSettings.o2_trigger.items.Find(item => item.id == id)),
        "special_offer" => Create(AppSettings.o2_special_offers.items.Find(item => item.id == id)),
        "single_offer" => Create(AppSettings.o2_single_offers.items.Find(item => item.id == id), level),
        "multi_offer" => Create(AppSettings.o2_multi_offers.items.Find(item => item.id == id), level),
        OlderType => Create(AppSettings.offers.items.Find(item => item.id == id)),
        _ => null,
    };

    private static OfferContents? Create(OfferItemData? item) => item == null || OlderOffers.Convert(item) is not var (skin, goods) ? null : new()
    {
        Keyword = item.title_key,
        Icon = item.preview_icon,
        Skin = skin,
        GoodsByPrice = OfferGood.ParseGroups(goods),
        Prices = [""],
        Badges = item.prcnt != 0 ? [("discount", item.prcnt.ToString(CultureInfo.InvariantCulture))] : [],
    };

    private static OfferContents? Create(SettingsO2_PricedItem? item) => item == null ? null : new()
    {
        Keyword = item.keyword,
        Icon = item.icon,
        Skin = item.skin,
        GoodsByPrice = OfferGood.ParseGroups(item.goods),
        Prices = item.price.Split(';'),
        Badges = [.. item.bestval_key.Split(';').Zip(item.bestval_val.Split(';'))],
    };

    private static OfferContents? Create(SettingsO2_Single_OffersItem? item, int level)
    {
        var band = $"level{level}";
        return item?.GetValue<string>(band) is { } amounts && AppSettings.o2_single_offers.config.Find(row => row.key == band) is { } row
            ? Create(item, [amounts], [row.price], [row.bestval])
            : null;
    }

    private static OfferContents? Create(SettingsO2_Multi_OffersItem? item, int level)
    {
        var (low, high) = ($"level{level}_lo", $"level{level}_hi");
        var config = AppSettings.o2_multi_offers.config;
        return item?.GetValue<string>(low) is { } lowAmounts && item.GetValue<string>(high) is { } highAmounts
            && config.Find(row => row.key == low) is { } lowPrice && config.Find(row => row.key == high) is { } highPrice
            ? Create(item, [lowAmounts, highAmounts], [lowPrice.price, highPrice.price], [Badge(lowPrice), Badge(highPrice)])
            : null;

        string Badge(SettingsO2_Multi_OffersConfigItem row) => item.subtype == "double" ? row.bestval_double : row.bestval_single;
    }

    /// <summary>Daily offers list their goods once, and the amounts separately for each price, in the same order.</summary>
    private static OfferContents Create(SettingsO2_Item item, string[] amounts, string[] prices, string[] badges) => new()
    {
        Keyword = item.keyword,
        Icon = item.icon,
        GoodsByPrice = [.. amounts.Select(list => OfferGood.ParseGroup(string.Join(',',
            item.goods.Split(',').Zip(list.Split(','), static (good, amount) => $"{good}:{amount}"))))],
        Prices = prices,
        Badges = [.. badges.Select(static badge => ("value", badge))],
    };
}
