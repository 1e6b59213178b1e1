namespace Game;

/// <summary>Answers that change or show a hero: name, gear, possessions and talents.</summary>
internal static class HeroAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["characterData"] = static answer =>
        {
            var hero = answer.Read<CharacterData>();
            OwnHero.Load(hero);
            SendHero(hero);
        },
        ["allItemsData"] = static answer => OwnHero.Load(answer.Read<CharacterData>().items ?? []),
        ["characterEnemyData"] = static answer =>
        {
            var hero = answer.Read<CharacterData>();
            (hero.isMy, hero.gemsData) = (false, new(hero.gems));
            SendHero(hero);
        },
        ["updateMyPlayerParams"] = static answer =>
        {
            if (answer.Read<CharacterData>() is { player_params: { } own } hero)
                OwnHero.SetParams(own, hero.has_better_item);
        },
        ["nickChange"] = static answer =>
        {
            AppData.profileData.profile.nick = answer.SentText("nick");
            EventManager.TriggerEvent("updateTopBar", new TopBarEventParam { nick = answer.SentText("nick") });
        },

        ["wearCharacterItem"] = static answer => answer.Send<CharacterWearData>(data => OwnHero.Wear(OwnHero.FindItem(data.idWear = answer.SentNumber("idWear")))),
        ["clearNewItem"] = static answer => answer.Send<ClearNewItemData>(data => OwnHero.FindItem(data.id = answer.SentNumber("id"))?.is_new = false),
        ["breakItemToParts"] = static answer => answer.Send<BreakToPartsData>(data =>
        {
            (data.idBreak, data.rarity) = (answer.SentNumber("idBreak"), answer.SentText("rarity"));
            OwnHero.RemoveItem(data.idBreak);
            if (data.part is { } part)
                ItemScreen.updateValuesFromAwards([new() { type = part.key, value = part.add.ToString() }], "Inventory", "Recycle item");
        }),
        ["rerollNewItem"] = static answer => answer.Send<RerollNewItemData>(data => Reroll(data, answer.SentText("kind"))),
        ["talentUpgrade"] = static answer => SetTalents(answer.Read<PlayerTalentUpgrade>(), answer.SentNumber("id"), "Upgrade"),
        ["talentsReset"] = static answer => SetTalents(answer.Read<PlayerTalentUpgrade>(), 0, "Reset"),
        ["buyExtraSlots"] = static answer => answer.Send<BuyExtraSlotsData>(static data =>
        {
            if (AppData.hero is { } hero)
                (hero.invent_limit, hero.invent_buy_cnt) = (data.invent_limit, data.invent_buy_cnt);
            if (data.coins >= 0)
                AppData.setCoins(data.coins, "Inventory slots", "ExtraSlots");
            if (data.ruby >= 0)
                AppData.setRuby(data.ruby, "Inventory slots", "ExtraSlots");
        }),

        ["wearSkin"] = static answer => answer.Send<SkinWearData>(data => OwnHero.WearSkin(OwnHero.FindSkin(data.idWear = answer.SentNumber("id")), true)),
        ["takeoffSkin"] = static answer => answer.Send<SkinUnwearData>(data =>
        {
            data.idUnwear = answer.SentNumber("id");
            if (data.done)
                OwnHero.WearSkin(OwnHero.FindSkin(data.idUnwear), false);
        }),
        ["clearNewSkin"] = static answer => answer.Send<ClearNewSkinData>(data => OwnHero.FindSkin(data.id = answer.SentNumber("id"))?.is_new = false),

        ["wearRune"] = static answer => answer.Send<RuneWearData>(static data => OwnHero.Wear(OwnHero.FindRune(data.rune), true)),
        ["unwearRune"] = static answer => answer.Send<RuneWearData>(static data =>
        {
            data.unwear = true;
            OwnHero.Wear(OwnHero.FindRune(data.rune), false);
        }),
        ["clearNewRune"] = static answer => answer.Send<ClearNewRuneData>(data => OwnHero.FindRune(data.key = answer.SentText("key"))?.is_new = false),

        ["hirePet"] = static answer => answer.Send<HirePetPetData>(static data => OwnHero.HirePet(OwnHero.FindPet(data.pet))),
        ["dismissPet"] = static answer => answer.Send<DismissPetData>(static data => OwnHero.DismissPet(OwnHero.FindPet(data.pet))),
        ["clearNewPet"] = static answer => answer.Send<ClearNewPetData>(data => OwnHero.FindPet(data.key = answer.SentText("key"))?.is_new = false),
    };

    /// <summary>used_pts below 0 means that nothing has changed.</summary>
    /// <param name="id">The talent that was raised; 0 after a reset of all.</param>
    private static void SetTalents(PlayerTalentUpgrade answer, int id, string descr)
    {
        if (answer.used_pts < 0)
            return;
        OwnHero.SetTalent(id, answer.level);
        OwnHero.SetTalentPoints(answer.used_pts, answer.left_pts);
        ItemScreen.CollectAllAwards(answer, "Character talents", descr, showScreens: false);
    }

    private static void Reroll(RerollNewItemData data, string kind)
    {
        if (data.ruby >= 0)
            AppData.setRuby(data.ruby, "Reroll new item", "");
        if (data.full_reroll >= 0 && Misc.getStoreData("full_reroll", kind) is { } free)
        {
            free.var = data.full_reroll;
            EventManager.TriggerEvent("storeDataChanged", new StoreDataChangedEventParam { storeData = free });
        }
        AppData.updateItem(data.item);
        OwnOffers.UpdateItem(data.item);
    }

    private static void SendHero(CharacterData data)
    {
        EventHolder<GemsHandlerData>.Send(data.gemsData!);
        EventHolder<CharacterData>.Send(data);
    }
}
