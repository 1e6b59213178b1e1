namespace Game;

/// <summary>
/// Gives the player the goods of a bought offer, as the server has done. The answer contains only what can't be read from the
/// goods themselves, such as the ids of new items. The hero's new stats are requested from the server.
/// </summary>
/// <param name="made">The items, gems and others that the offer was made for.</param>
/// <param name="place">Index of the price that the player has chosen.</param>
internal sealed class OfferGain(ItemsCollectData answer, Offer2BufferData made, int place)
{
    private const int Day = 86400;

    private readonly List<CharacterItemData> items = answer.chest_items?.ToList() ?? [];
    private LevelupData? levelUp;

    private static MainData profile => AppData.profileData;

    public void Collect(List<OfferGood> goods)
    {
        foreach (var good in goods) Add(good);
        answer.out_goods.RemoveAll(static told => told.type is "bossbat_weakings" or "tour_medals");
        foreach (var item in items) AppData.updateItem(item);
        // Not in the background: if the player changed the hero before the answer, it would bring back the old state.
        NetworkController.Instance?.doRequest("characterData", "hero/character");

        // Some goods, such as stars for an item, have no picture to reveal.
        if (!ItemScreen.Reveal(answer, "Offer", "Buy", WearNews) && levelUp == null)
            HintsController.Instance?.show(JsonLocalization.Localize("Hint.Offer_done"));
        if (levelUp == null) return;
        PopupManager.Instance.Open(PopupType.NEW_LEVEL, new NewLevelOpenData { data = levelUp });
        EventManager.TriggerEvent("profileLevelChanged", null);
    }

    private void Add(OfferGood good)
    {
        switch (good.Name)
        {
            case "coins" or "ruby" or "crystals" or "gorvinium" or "tokens" or "event_tokens" or "dust":
                Show(good.Name, good[1], good.IsGift);
                break;
            case "tal_pts":
                Show(good.Name, good[1], good.IsGift);
                AppData.setTalPts(AppData.tal_pts + good.Number(1), "Offer", "Buy");
                break;
            case "energy":
                answer.energy_add += good.Number(1);
                AskForEnergy();
                break;
            case "attack":
                (answer.attack, answer.attack_days, answer.attack_idx) = (BoostPercent(good), good.Number(2), place);
                Store(good.Name, good[1], good.Number(2) * Day, isTime: true);
                break;
            case "health":
                (answer.health, answer.health_days, answer.health_idx) = (BoostPercent(good), good.Number(2), place);
                Store(good.Name, good[1], good.Number(2) * Day, isTime: true);
                break;

            case "forever_buffs":
                EventManager.TriggerEvent("updateForeverBuffs", new ForeverBuffEventParam
                {
                    buffName = good[1],
                    buyCount = (profile.forever_buffs?.GetValue<int>(good[1]) ?? 0) + 1,
                });
                AskForEnergy();
                break;

            case "full_reroll" or "tour_rating":
                Store(good.Name, good[1], good.Number(2));
                break;
            case "item_reroll" or "gem_instant_create" or "bossbat_reset":
                Store(good.Name, "", good.Number(1));
                break;
            case "bossbat_weakings" when Told(good.Name) is { } told:
                Store(good.Name, "", int.Parse(told.value));
                break;
            case "tour_medals" when Told(good.Name) is { } told:
                answer.tour_medals = good.Number(1);
                Announce("tournamentChangeData", told.data);
                break;
            case "tour_season_pass":
                answer.tour_season_pass = 1;
                Announce("tournamentSeasonPassData", Json.Write(new TournamentSeasonPassData { season_pass = 1, isOffer = true }));
                break;
            case "camp_all_stars":
                EventManager.TriggerEvent("onCampaignBuyAllStars", null);
                break;

            case "item" or "set_and_weapon" when Told("item") is { } told:
                Show(told, made.items, good.Number(4));
                break;
            case "weak_slot_item" when Told("item") is { } told:
                Show(told, [made.items[place]], good.Number(2));
                break;
            case "rune" when AppData.runeData(good[1]) == null:
                Show(good.Name, good[1], good.IsGift);
                break;
            case "pet" when AppData.petData(good[1]) == null:
                answer.pet = good[1];
                break;
            case "skin":
                answer.skinItem = $"{good[2]}:{good[1]}:{good[3]}";
                break;
            case "set_of_skins":
                answer.skinSet = good[1];
                break;
            case "gems_merge" when Told(good.Name) is { } told:
                told.type = "gem";
                break;
            case "rune_upgrade" when AppData.runeData(made.rune_key) is { } rune:
                rune.level = Math.Min(rune.level + good.Number(1), AppSettings.runeData(rune.key)!.max_lvl);
                AppData.updateRune(rune);
                break;
            case "pet_upgrade" when AppData.petData(made.pet_key) is { } pet:
                pet.level = Math.Min(pet.level + good.Number(1), AppSettings.petData(pet.key)!.max_lvl);
                AppData.updatePet(pet);
                break;
            case "amp_upgrade" or "amp_random" when Misc.getAmpData(made.amp_id) is { } power:
                Announce("ampUpgrade", Json.Write(new PlayerAmpUpgrade { amp_id = power.id, level = good.Number(1, power.max_lvl), isOffer = true }));
                Show("amplification", power.keyword);
                break;
            case "gem_upgrade" when made.gems is [var gem, ..]:
                AppData.gems.ChangeLevel(gem.id, Math.Max(gem.level, good.Number(1)));
                break;

            case "level_add":
                Rise(good.LevelsFor(profile.profile.level));
                break;
            default:
                AddCounted(good);
                break;
        }
    }

    private void AddCounted(OfferGood good)
    {
        switch (good.Name.Split('_'))
        {
            case ["keys", var metal]:
                var count = good.Number(1, 1);
                AppData.setKeys(good.Name, AppData.getKeys(good.Name) + count, "Offer", "Buy");
                for (; count > 0; count--) Show("key", metal);
                break;
            case ["parts", _]:
            case ["amplification"] when Misc.getAmpDataByKeyword(good[1]) != null:
                Show(good.Name, good[1], good.IsGift);
                break;
            case ["scrolls", var rarity]:
                count = good.Number(1, 1);
                if (EventHolder<JewelryData>.GetLast()?.scrolls is { } scrolls) scrolls.SetCount(rarity, scrolls.GetCount(rarity) + count);
                for (; count > 0; count--) Show("scroll", rarity, detail: new ScrollItemData { rarity = rarity });
                break;
        }
    }

    /// <summary>
    /// By how many percent the hero's attack or health really grows, at least 1, as the offer's card has shown it. The good's own
    /// number is larger: it is added to the percentages that the hero has already.
    /// </summary>
    private static int BoostPercent(OfferGood good)
    {
        var (without, with) = Misc.getBoosted(good.Name, good.Number(1));
        return Math.Max(1, (int)Growth.Percent(without, with));
    }

    /// <summary>Adds uses of a consumable, or seconds of a boost.</summary>
    private static void Store(string keyword, string value, int amount, bool isTime = false)
    {
        var entry = Misc.getStoreData(keyword, value);
        if (entry == null) profile.o2store.Add(entry = new() { keyword = keyword, value = value, type = isTime ? "expire" : "count", loadTime = (int)Time.Real });
        // A boost that has run out starts again from now.
        if (isTime && new Countdown(entry.var, entry.loadTime).IsOver) (entry.var, entry.loadTime) = (0, (int)Time.Real);
        entry.var += amount;
        EventManager.TriggerEvent("storeDataChanged", new StoreDataChangedEventParam { storeData = entry });
    }

    private void Rise(int levels)
    {
        var (hero, global, rise) = (profile.profile, AppSettings.global, AppSettings.levelUp);
        levels = Math.Min(levels, AppSettings.expa.max_lvl + 1 - hero.level);
        if (levels <= 0) return;
        levelUp = new() { flag = global.levelup_energy_type, energy = levels * global.levelup_type2_energy, tal_pts = levels * rise.tal_pts };
        for (; levels > 0; levels--) levelUp.coins += Misc.getLevelupCoinsValue(rise.coins, ++hero.level);
        levelUp.level = hero.level;
        hero.expa = Math.Max(hero.expa, Misc.expaFormulaRow(hero.level - 1)!.nextlev);
        AppData.setCoins(AppData.coins + levelUp.coins, "Offer", "Levelup");
        AppData.setTalPts(AppData.tal_pts + levelUp.tal_pts, "Offer", "Levelup");
        AskForEnergy();
    }

    private CollectedAwardsItem? Told(string kind) => answer.out_goods.Find(told => told.type == kind);

    private void Show(string kind, string value, bool isGift = false, object? detail = null) =>
        answer.out_goods.Add(new() { type = kind, value = value, gift = isGift, screenData = detail });

    /// <summary>Reveals the items that the offer has shown, with the ids that the server gave them.</summary>
    private void Show(CollectedAwardsItem told, List<CharacterItemData> seen, int levelShift)
    {
        foreach (var (item, id) in seen.Zip(told.value.Split(',')))
        {
            item.id = int.Parse(id);
            Misc.setItemValueByLevel(item, profile.profile.level, levelShift);
        }
        told.data = Json.Write(new AwardItemsData { items = seen });
        items.AddRange(seen);
    }

    /// <summary>Puts new items on where the hero wears nothing, as the server has done.</summary>
    private void WearNews() => PopupManager.Instance.GetPopup<MainPopup>()?.checkNewWearedItems(new() { chest_items = items });

    private static void AskForEnergy() => NetworkController.Instance?.DoBackgroundRequest("updateMyEnergy", "main/get_my_energy");

    /// <summary>Sends a record to the screens as if it were the answer to a request.</summary>
    private static void Announce(string name, string text) =>
        EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = name, dataBuffer = text });
}
