using System.Globalization;

namespace Rules;

/// <summary>What the goods of offers cost where they are sold one by one.</summary>
public static partial class Misc
{
    /// <summary>In ruby, at the best price that there is for any amount; null for what nobody sells singly.</summary>
    public static float? getSinglePrice(OfferGood good)
    {
        var (global, shop, gems) = (AppSettings.global, AppSettings.shop2, AppSettings.gems);
        var price = good.Name switch
        {
            "ruby" => 1,
            "energy" => (float)global.energy_mega_price_v203 / Math.Max(1, AppSettings.energy.mega_count),
            "event_tokens" => InRuby("tokens", 1),
            "chest" => shop.shop2_chests.Find(chest => chest.key == good[1]) is { price: > 0 } chest ? InRuby(chest.type, chest.price) : null,
            "full_reroll" => getFullRerollPrice(good[1]),
            // Of a rare item: what rarer ones save more is a present.
            "item_reroll" => InRuby("coins", getRerollPrice("rare", "value")),
            "gem_instant_create" => getGemSpeedupPrice(gems.gems_create_minutes * 60),
            "bossbat_reset" => InRuby(global.bossbat_reset_price_v203[0], int.Parse(global.bossbat_reset_price_v203[1], CultureInfo.InvariantCulture)),
            "bossbat_weakings" => InRuby("coins", global.bossbat_weakings_price_new.Sum(static weakening => weakening.price)),
            _ when good.Name.Split('_') is ["keys", var metal] => gems.mine_keys_price.GetPrice(metal),
            _ when good.Name.Split('_') is ["scrolls", var rarity] => gems.GetScrollPrice(rarity),
            _ => InRuby(good.Name, 1),
        };
        var count = good.Name switch { "chest" => 1, "full_reroll" => good.Number(2), _ => good.Number(1, 1) };
        return price > 0 ? price * count : null;

        float? InRuby(string resource, int amount) => resource == "ruby" ? amount : shop.ResourceRate(resource)?.value * amount;
    }
}
