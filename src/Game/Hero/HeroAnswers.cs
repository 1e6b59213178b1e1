namespace Game;

/// <summary>The answers that change or show a hero: what he wears, owns and can do.</summary>
internal static class HeroAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["characterData"] = static answer =>
        {
            AppData.hero = answer.Read<CharacterData>();
            SendHero(AppData.hero, isMy: true);
        },
        ["characterEnemyData"] = static answer => SendHero(answer.Read<CharacterData>(), isMy: false),
        ["updateMyPlayerParams"] = static answer =>
        {
            if (answer.Read<CharacterData>().player_params is { } own) AppData.profileData.player_params = own;
        },
        ["wearCharacterItem"] = static answer => answer.Send<CharacterWearData>(data => data.idWear = answer.Number("idWear")),
        ["clearNewItem"] = static answer => answer.Send<ClearNewItemData>(data => data.id = answer.Number("id")),
        ["breakItemToParts"] = static answer => answer.Send<BreakToPartsData>(data =>
        {
            (data.idBreak, data.rarity) = (answer.Number("idBreak"), answer.Echo("rarity"));
            if (data.part is { } part)
                ItemScreen.updateValuesFromAwards([new() { type = part.key, value = part.add.ToString() }], "Inventory", "Recycle item");
        }),
        ["rerollNewItem"] = static answer => answer.Send<RerollNewItemData>(data => Reroll(data, answer.Echo("kind"))),
        ["talentUpgrade"] = KeepTalentPoints,
        ["talentsReset"] = KeepTalentPoints,
        ["buyExtraSlots"] = static answer => answer.Send<BuyExtraSlotsData>(),

        ["wearSkin"] = static answer => answer.Send<SkinWearData>(data => data.idWear = answer.Number("id")),
        ["takeoffSkin"] = static answer => answer.Send<SkinUnwearData>(data => data.idUnwear = answer.Number("id")),
        ["clearNewSkin"] = static answer => answer.Send<ClearNewSkinData>(data => data.id = answer.Number("id")),

        ["wearRune"] = static answer => answer.Send<RuneWearData>(),
        ["unwearRune"] = static answer => answer.Send<RuneWearData>(static data => data.unwear = true),
        ["clearNewRune"] = static answer => answer.Send<ClearNewRuneData>(data => data.key = answer.Echo("key")),

        ["hirePet"] = static answer => answer.Send<HirePetPetData>(),
        ["dismissPet"] = static answer => answer.Send<DismissPetData>(),
        ["clearNewPet"] = static answer => answer.Send<ClearNewPetData>(data => data.key = answer.Echo("key")),
    };

    /// <summary>An answer without points has changed nothing.</summary>
    private static void KeepTalentPoints(NetworkDataParam answer)
    {
        if (answer.Read<PlayerTalentUpgrade>() is { used_pts: >= 0, left_pts: var left }) AppData.profileData.tal_left_pts = left;
    }

    private static void Reroll(RerollNewItemData data, string kind)
    {
        if (data.ruby >= 0) AppData.setRuby(data.ruby, "Reroll new item", "");
        if (data.full_reroll >= 0 && Misc.getStoreData("full_reroll", kind) is { } free)
        {
            free.var = data.full_reroll;
            EventManager.TriggerEvent("storeDataChanged", new StoreDataChangedEventParam { storeData = free });
        }
        var place = AppData.hero?.items?.FindIndex(item => item.id == data.item.id) ?? -1;
        if (place >= 0) AppData.hero!.items![place] = data.item;
    }

    private static void SendHero(CharacterData data, bool isMy)
    {
        data.gemsData = new GemsHandlerData(data.gems);
        data.isMy = isMy;
        EventHolder<GemsHandlerData>.Send(data.gemsData);
        EventHolder<CharacterData>.Send(data);
    }
}
