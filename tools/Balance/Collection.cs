namespace Balance;

/// <summary>Lists everything that players can own, and what a player owns.</summary>
internal static class Collection
{
    private static readonly IEnumerable<string> Buffs = Fields.Of<ForeverBuffs>().Select(buff => buff.Name);

    public static IEnumerable<string> All =>
    [
        .. Wardrobe.Families.Select(family => family.Name),
        .. AppSettings.topSets.set_items.Select(piece => FamilyOf(piece.keyword)).Distinct(),
        .. AppSettings.runes.items.Select(rune => rune.keyword),
        .. AppSettings.pets.items.Select(pet => pet.keyword),
        .. AppSettings.amplifications.items.Select(power => "power " + power.keyword),
        .. Misc.rarities.Select(rarity => "gem " + rarity),
        .. Buffs.Where(new ForeverBuffs().IsBelowLimit).Select(buff => "buff " + buff),
        .. new BuyResourcesData().All.Select(resource => resource.Name),
    ];

    public static IEnumerable<string> Of(LocalServer.Player player) =>
    [
        .. player.Items.Select(item => FamilyOf(item.itemkey)),
        .. player.RunesAndPets.Select(static thing => thing.key),
        .. AppSettings.amplifications.items
            .Where(power => player.PowerLevel(power.id) >= 0)
            .Select(power => "power " + power.keyword),
        .. player.Gems.Select(gem => "gem " + gem.rarity),
        .. Buffs.Where(buff => player.ForeverBuffs.GetValue<int>(buff) > 0).Select(buff => "buff " + buff),
        .. player.Wallet.All.Where(resource => resource.Amount > 0).Select(resource => resource.Name),
    ];

    private static string FamilyOf(string item) => item.Split('_', 2)[1];
}
