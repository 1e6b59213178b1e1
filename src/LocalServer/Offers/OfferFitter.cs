namespace LocalServer;

/// <summary>Fits an offer to a player: chooses the items that it improves, and creates those that it contains.</summary>
internal sealed class OfferFitter
{
    private readonly Player player;
    private readonly Random random;
    private readonly Offer2BufferData buffer;

    private OfferFitter(Player player, Random random, int band) =>
        (this.player, this.random, buffer) = (player, random, new() { level = band });

    /// <param name="band">The band of levels that decides on the offer's amounts.</param>
    /// <returns>Null if the player has no use for some of the goods.</returns>
    public static Offer2BufferData? TryFit(Player player, OfferContents offer, int band, Random random)
    {
        var fitter = new OfferFitter(player, random, band);
        return offer.GoodsByPrice.TrueForAll(group => group.TrueForAll(fitter.TryFit)) ? fitter.buffer : null;
    }

    /// <summary>The level from which a player can use a good.</summary>
    private static int MinLevelFor(string good) => good switch
    {
        "tokens" or "event_tokens" => AppSettings.permits.lvl_events,
        "item_reroll" => AppSettings.permits.lvl_workshop,
        "bossbat_reset" or "bossbat_weakings" => AppSettings.permits.lvl_boss_battle,
        "dust" => AppSettings.permits.lvl_jewelry,
        "tour_medals" or "tour_rating" or "tour_season_pass" => AppSettings.permits.lvl_tournament,
        _ when good.Split('_')[0] is "gem" or "gems" or "keys" or "scrolls" => AppSettings.permits.lvl_jewelry,
        _ => 1,
    };

    /// <summary>False if the player has no use for the good.</summary>
    private bool TryFit(OfferGood good) => player.Level >= MinLevelFor(good.Name) && good.Name switch
    {
        "rune" or "pet" => !player.Owns(good.Name, good[1]),
        "set_of_skins" => !player.Owns("skinSet", good[1]),
        "skin" => !player.Skins.Exists(skin => (skin.slottype, skin.keyword) == (good[1], good[2])),
        "level_add" => player.Level <= AppSettings.expa.max_lvl && player.Level >= good.Number(2) && good.LevelsFor(player.Level) > 0,
        "crystals" => player.CanUseCrystals,
        "amplification" => Misc.getAmpDataByKeyword(good[1]) is { } power && player.PowerLevel(power.id) < 0,
        "forever_buffs" => player.ForeverBuffs.IsBelowLimit(good[1]),
        "tour_season_pass" => !player.Season.HasPass,
        "item" => Add(CreateItem(good[1], good[3], good[2])),
        "set_and_weapon" => Wardrobe.Slots.All(slot => Add(CreateItem(slot, good[3], good[2]))),
        "weak_slot_item" => Add(CreateItem(WeakestSlot(), good[1])),
        "stars_upgrade" => Enumerable.Range(0, good.Number(1, 1))
            .Count(_ => Add(FindBestWorn(item => item.stars < AppSettings.lut.max_stars && !buffer.items.Contains(item)))) > 0,
        "skill_upgrade" => Add(FindBestWorn(item => item.skill.key == good[1] && item.skill.prcnt < good.Number(3))),
        "skill_upgrade_rnd" => Add(FindBestWorn(item => item.skill.prcnt < good.Number(2))) && AddSkill(good.Number(2)),
        "gems_from_item" => Add(FindBestWorn(static item => item.gems.vars.Count > 0)),
        "gem_upgrade" => Add(player.Gems.FindAll(gem => gem.level < good.Number(1)).MaxBy(static gem => Array.IndexOf(Misc.rarities, gem.rarity))),
        "gems_merge" => FindGemPair() is [var first, var second] && Add(first) && Add(second),
        "rune_upgrade" => (buffer.rune_key = player.Runes.Where(static rune => rune.level < AppSettings.runeData(rune.key)?.max_lvl)
            .MaxBy(static rune => rune.is_wearing)?.key ?? "") != "",
        "pet_upgrade" => (buffer.pet_key = player.Pets.Where(static pet => pet.level < AppSettings.petData(pet.key)?.max_lvl)
            .MaxBy(static pet => pet.is_wearing)?.key ?? "") != "",
        "amp_upgrade" => ChoosePower(static (level, power) => level >= 0 && level < power.max_lvl),
        "amp_random" => ChoosePower((level, _) => level < good.Number(1)),
        _ => true,
    };

    /// <summary>The best worn item that fits; null if none does.</summary>
    private CharacterItemData? FindBestWorn(Predicate<CharacterItemData> fits) =>
        player.Items.Where(item => item.is_wearing && fits(item)).MaxBy(static item => (item.level, item.value));

    /// <summary>The slot with the worst item or none, among those that the offer has no item for yet.</summary>
    private string WeakestSlot() => Wardrobe.Slots.Where(slot => !buffer.items.Exists(item => item.slottype == slot))
        .MinBy(slot => player.FindWornItem(slot) is { } worn ? worn.level + worn.stars : 0)!;

    /// <summary>When the offer is bought, the item gets its id and is fitted to the player's level.</summary>
    private CharacterItemData CreateItem(string slot, string rarity, string family = "")
    {
        var item = Loot.CreateItem(slot, rarity, player.Level, random);
        if (family != "")
            item.itemkey = $"{slot}_{family}";
        return item;
    }

    /// <summary>Two free gems of the same kind and rarity, which the offer merges; empty if there are none.</summary>
    private List<GemItemData> FindGemPair() => player.Gems.Where(static gem => !gem.is_binded && gem.rarity != "alien")
        .GroupBy(static gem => (gem.keyword, gem.rarity)).Select(static alike => alike.Take(2).ToList()).FirstOrDefault(static pair => pair.Count == 2) ?? [];

    private bool ChoosePower(Func<int, SettingsAmplificationsItem, bool> fits)
    {
        var powers = AppSettings.amplifications.items.FindAll(power => power.hidden == 0 && fits(player.PowerLevel(power.id), power));
        if (powers.Count > 0)
            buffer.amp_id = powers[random.Next(powers.Count)].id;
        return powers.Count > 0;
    }

    private bool AddSkill(int percent)
    {
        buffer.skills_rnd.Add($"{buffer.items[^1].skill.key},{Loot.PickOne(Loot.Elements, random)}:{percent}");
        return true;
    }

    private bool Add(CharacterItemData? item)
    {
        if (item != null)
            buffer.items.Add(item);
        return item != null;
    }

    private bool Add(GemItemData? gem)
    {
        if (gem != null)
            buffer.gems.Add(gem);
        return gem != null;
    }
}
