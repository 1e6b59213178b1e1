using Engine.Art;

namespace Game;

/// <summary>Picture, text and rarity with which a good of an offer is shown: in a cell, on a card or as an icon.</summary>
/// <param name="Picture">Null if the game doesn't know the good.</param>
/// <param name="Text">The amount or the name.</param>
public sealed record GoodView(Sprite? Picture, string Text)
{
    private const string Awards = "sprites/icons/Awards/", Services = "sprites/Popups/Offers/Items/", Packs = "sprites/Popups/ShopNew/";

    /// <summary>Gives the light behind the good its colour; "" for none.</summary>
    public string Rarity { get; private init; } = "";

    /// <summary>How often the picture is shown side by side: 1 to 3.</summary>
    public int PieceCount { get; private init; } = 1;

    public bool IsGift { get; private init; }

    /// <summary>Opens the good's info screen; null if there is none.</summary>
    public Action? ShowInfo { get; private init; }

    /// <param name="buffer">The items, gems and others that the offer was made for.</param>
    /// <param name="index">Index of the good in its group. The items and gems of the buffer have the same order.</param>
    public static GoodView Of(OfferGood good, Offer2BufferData buffer, int index = 0) => Create(good, buffer, index) with { IsGift = good.IsGift };

    private static GoodView Create(OfferGood good, Offer2BufferData buffer, int index) => good.Name switch
    {
        "coins" or "ruby" or "crystals" or "gorvinium" or "dust" or "tokens" => new(PackSprite(good.Name, good.Number(1)), Misc.AmountText(good[1])),
        "event_tokens" => new(PackSprite("tokens", good.Number(1)), Misc.AmountText(good[1])),
        "energy" or "tal_pts" => new(Assets.Sprite(Awards + good.Name), Misc.AmountText(good[1])),
        "tour_medals" => new(Assets.Sprite(Awards + "medals"), Misc.AmountText(good[1])),
        "tour_rating" => new(Assets.Sprite(Awards + "rating"), $"+{good[1]}"),
        "tour_season_pass" => new(Assets.Sprite(Awards + "season_pass"), JsonLocalization.Localize("Item.Season_pass"))
        {
            ShowInfo = static () => PopupManager.Instance.Open(PopupType.TOURNAMENT_PASS_INFO_NO_BUTTONS, new TournamentPassInfoOpenData { season_level = OwnTournament.Summary.season_level }),
        },
        "amplification" => Misc.getAmpDataByKeyword(good[1]) is { } power ? new(Misc.GetAmplificationSprite(good[1]), Misc.GetAmplificationText(power, 0)) : new(null, ""),
        "forever_buffs" => new(Assets.Sprite("sprites/Popups/Misc/BuffsPermanent/" + good[1]), good[1] switch
        {
            "energy_baselim" => $"+{AppSettings.foreverBuffs.energy_baselim.value}",
            "double_quest" => "x2",
            _ => "",
        }),
        "premium" => new(Assets.Sprite(Awards + "premium"), JsonLocalization.Localize("Popup.Shop.Label_premium_interval", good[1]))
        {
            ShowInfo = static () => PopupManager.Instance.Open(PopupType.PREMIUM_INFO_NO_BUTTONS),
        },
        "chest" => new(Misc.GetChestSprite(good[1]), JsonLocalization.Localize("Chest." + Misc.UppercaseFirst(good[1])))
        {
            Rarity = good[1].Split('_')[^1] is var kind && Misc.rarities.Contains(kind) ? kind : "",
            ShowInfo = () => PopupManager.Instance.Open(PopupType.CHEST_INFO, new ChestInfoOpenData { chestType = good[1] }),
        },
        "attack" or "health" => new(Assets.Sprite(Services + good.Name), Misc.PercentText("+" + good[1])),
        "full_reroll" => Service(good, good[2]) with { Rarity = good[1] == "set" ? "alien" : good[1] },
        "gem" => Gem(new() { keyword = good[1] == "any" ? "default" : good[1], rarity = good[2] }, good.Number(3, 1)),
        "rune" => Rune(good[1]),
        "pet" => Pet(good[1]),
        "skin" => Skin(good[1], good[2], good[3]),
        "set_of_skins" => Skin("armor", good[1], good[2]),
        "item" or "set_and_weapon" or "weak_slot_item" or "stars_upgrade" or "skill_upgrade" or "skill_upgrade_rnd" or "gems_from_item" =>
            buffer.items.ElementAtOrDefault(index) is { } item ? Item(item) : new(null, ""),
        "gem_upgrade" or "gems_merge" => buffer.gems.ElementAtOrDefault(index) is { } gem ? Gem(gem, 1) : new(null, ""),
        "rune_upgrade" => Rune(buffer.rune_key),
        "pet_upgrade" => Pet(buffer.pet_key),
        "amp_random" or "amp_upgrade" => Misc.getAmpData(buffer.amp_id) is { } amp
            ? new(Misc.GetAmplificationSprite(amp.keyword), Misc.GetAmplificationText(amp, good.Number(1, amp.max_lvl)))
            : new(null, ""),
        _ when good.Name.StartsWith("parts_") => new(Assets.Sprite("sprites/icons/" + good.Name), Misc.AmountText(good[1])) { Rarity = good.Name["parts_".Length..] },
        _ when good.Name.StartsWith("keys_") => Key(good),
        _ when good.Name.StartsWith("scrolls_") => Scroll(good),
        _ => Service(good, good[1]),
    };

    public static GoodView Item(CharacterItemData item) => new(Sprite(item.itemkey), Misc.getItemName(item))
    {
        Rarity = item.rarity,
        ShowInfo = () => PopupManager.Instance.Open(PopupType.ITEM_INFO, new ItemInfoOpenData { itemData = item }),
    };

    /// <summary>The player's rune, or a new one if the player doesn't have it.</summary>
    public static RuneItemData GetRune(SettingsRunesItem data) =>
        AppData.runeData(data.keyword) ?? new() { key = data.keyword, slottype = data.slottype, rarity = data.rarity };

    public static PetItemData GetPet(SettingsPetItem data) => AppData.petData(data.keyword) ?? new() { key = data.keyword, rarity = data.rarity };

    private static GoodView Service(OfferGood good, string amount) =>
        new(Assets.Sprite(Services + good.Name), amount == "" ? "" : $"+{amount}");

    public static GoodView Gem(GemItemData gem, int count) => new(Misc.GetGemSprite(gem), $"x{count}") { Rarity = gem.rarity, PieceCount = Math.Min(count, 3) };

    private static GoodView Key(OfferGood good)
    {
        var kind = good.Name["keys_".Length..];
        return new(Assets.Sprite("sprites/icons/Keys/" + good.Name), $"x{good.Number(1, 1)}")
        {
            Rarity = Misc.getPrefabRarityName(kind) ?? "",
            PieceCount = Math.Min(good.Number(1, 1), 3),
            ShowInfo = () => PopupManager.Instance.Open(PopupType.KEY_INFO, new KeyInfoOpenData { typeKey = kind }),
        };
    }

    private static GoodView Scroll(OfferGood good)
    {
        var rarity = good.Name["scrolls_".Length..];
        return new(Assets.Sprite("sprites/icons/Scrolls/scroll"), $"x{good.Number(1, 1)}")
        {
            Rarity = rarity,
            PieceCount = Math.Min(good.Number(1, 1), 3),
            ShowInfo = () => PopupManager.Instance.Open(PopupType.SCROLL_INFO, new ScrollInfoOpenData { scrollType = rarity }),
        };
    }

    private static GoodView Rune(string key) => AppSettings.runeData(key) is not { } data ? new(null, "") : new(Sprite(key), Misc.GetRuneName(key))
    {
        Rarity = data.rarity,
        ShowInfo = () => PopupManager.Instance.Open(PopupType.RUNE_INFO, new RuneInfoOpenData { itemData = GetRune(data) }),
    };

    private static GoodView Pet(string key) => AppSettings.petData(key) is not { } data ? new(null, "") : new(Sprite(key), Misc.GetPetName(key))
    {
        Rarity = data.rarity,
        ShowInfo = () => PopupManager.Instance.Open(PopupType.PET_INFO, new PetInfoOpenData { petData = GetPet(data), characterData = new() { isMy = false } }),
    };

    private static GoodView Skin(string slot, string keyword, string rarity)
    {
        var skin = new CharacterItemData { slottype = slot, keyword = keyword, rarity = rarity };
        return new(Sprite($"{slot}_{keyword}"), Misc.GetSkinName(skin))
        {
            Rarity = rarity,
            ShowInfo = () => PopupManager.Instance.Open(PopupType.SKIN_INFO, new SkinInfoOpenData { itemData = skin }),
        };
    }

    private static Sprite? Sprite(string key) => AddressablesUtility.InstantiateSpriteAsync(null, key);

    /// <summary>
    /// The shop's picture of the largest pack that the amount reaches, so that players see at a glance how much it is. Below the
    /// second pack it is the resource's icon, as the picture of the first pack is too small for a card.
    /// </summary>
    public static Sprite? PackSprite(string resource, int amount)
    {
        var packs = resource == "ruby" ? AppSettings.shop2.shop2_ruby : AppSettings.shop2.Packs(resource);
        var size = packs.FindLastIndex(pack => pack.amount + pack.bonus <= amount);
        return Assets.Sprite(size > 0 ? $"{Packs}{Misc.UppercaseFirst(resource)}/{resource}{packs[size].key}" : Awards + resource);
    }
}
