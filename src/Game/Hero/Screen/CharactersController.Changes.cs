namespace Game;

/// <summary>
/// What the player changes while he looks at his hero, in the bag, in a choice or in a dialog above. The bag may have marked
/// things in the same record already, or hold an older one.
/// </summary>
public partial class CharactersController
{
    public CharacterItemData? GetItemDataById(int id) => characterData.items?.Find(item => item.id == id);

    private void ListenToAnswers()
    {
        this.Listen<CharacterData>(Init);
        Hear<CharacterWearData>(updateAfterWearing);
        Hear<BreakToPartsData>(_ => ShowWorn());
        Hear<GemBindData>(data => updateAfterChangeGem(data.item_id, data.gem_id, data.prev_gem_id));
        Hear<GemUnbindData>(data => updateAfterChangeGem(data.item_id, 0, data.prev_gem_id));
        Hear<SkinWearData>(data => updateAfterSkin(data.idWear, data.prev_skin));
        Hear<SkinUnwearData>(data => updateAfterSkin(0, data.done ? data.idUnwear : 0));
        Hear<RuneWearData>(updateAfterRune);
        Hear<HirePetPetData>(data => updateAfterPet(data.pet, data.prev_pet));
        Hear<DismissPetData>(data => updateAfterPet("", data.pet));
        Hear<PlayerAmpUpgrade>(_ => ShowNumbers(changed: true));
        this.ListenToAnswer("talentUpgrade", ReloadAfterTalents);
        this.ListenToAnswer("talentsReset", ReloadAfterTalents);
        this.Listen<IndicatorStateEventParam>("onIndicatorOn", _ => updateSkinsIndicator());
    }

    private void ReloadAfterTalents(NetworkDataParam answer)
    {
        if (!isMy || answer.Read<PlayerTalentUpgrade>().used_pts < 0) return;
        needReload = true;
        networkController?.doBackgroundRequest("characterData", "hero/character");
    }

    /// <summary>Other heroes don't change with the player's own.</summary>
    private void Hear<T>(Action<T> action) where T : class => this.Listen<T>(data =>
    {
        if (initialized && isMy) action(data);
    });

    private void updateAfterWearing(CharacterWearData data)
    {
        if (GetItemDataById(data.idWear) is not { } item || slots.Find(slot => slot.slot == item.slottype) is not { } slot) return;
        // The answer names the old item too, but not when the question had to be repeated.
        var old = slot.cell.itemData;
        if (old == item) return;
        old?.is_wearing = false;
        item.is_wearing = true;
        ShowSlot(slot);
        Dress(item.slottype, Misc.getItemLook(item));
        PopupManager.Instance.GetPopup<MainPopup>()?.OnWearItem(item);
        Rejoice(slot);

        var own = playerParams;
        if (Misc.getSlotType(item.slottype) == "attack") own.base_vars.attack += item.value - (old?.value ?? 0);
        else own.base_vars.health += item.value - (old?.value ?? 0);
        if (old != null) AddAll(old, -1);
        AddAll(item, 1);
        own.ext_vars.UpdateResistAll();
        ShowNumbers(changed: true);

        void AddAll(CharacterItemData worn, int sign)
        {
            AddVars(own.ext_vars, worn, sign);
            AddGems(own.ext_vars, worn, sign);
        }
    }

    private void updateAfterChangeGem(int itemId, int added, int removed)
    {
        slots.Find(slot => slot.cell.itemData?.id == itemId)?.cell.UpdateGems();
        if (GetItemDataById(itemId) is not { is_wearing: true }) return;
        var stats = playerParams.ext_vars;
        AddGem(stats, characterData.gemsData?.GetById(added), 1);
        AddGem(stats, characterData.gemsData?.GetById(removed), -1);
        stats.UpdateResistAll();
        ShowNumbers(changed: true);
    }

    private void updateAfterSkin(int worn, int before)
    {
        characterData.skins.Find(skin => skin.id == before)?.is_wearing = false;
        characterData.skins.Find(skin => skin.id == worn)?.is_wearing = true;
        AppData.profileData.skins = WornSkins;
        character.SetSkinAsync(WornSkins);
        if (worn != 0) Rejoice(null);
    }

    private void updateAfterRune(RuneWearData data)
    {
        var runes = characterData.runes;
        if (runes.Find(rune => rune.key == data.rune) is not { } rune || slots.Find(slot => slot.slot == rune.slottype) is not { } slot) return;
        // The answer names the old rune too, but not when the question had to be repeated.
        foreach (var other in runes)
            if (other.slottype == rune.slottype) other.is_wearing = other == rune && !data.unwear;
        if (!data.unwear)
        {
            indicatorsManager?.setIndicatorState("runes_" + rune.slottype, false);
            Rejoice(slot);
        }
        var stats = playerParams.ext_vars;
        AddRune(stats, slot.worn, -1);
        ShowRune(slot, getWearedItemBySlotType(slot.slot).id != 0);
        AddRune(stats, slot.worn, 1);
        stats.UpdateResistAll();
        ShowNumbers(changed: true);
    }

    private void updateAfterPet(string worn, string before)
    {
        characterData.pets.Find(pet => pet.key == before)?.is_wearing = false;
        characterData.pets.Find(pet => pet.key == worn)?.is_wearing = true;
        ShowPet();
        Dress("pet", WornPet is { } pet ? [pet.key] : null);
        PopupManager.Instance.GetPopup<MainPopup>()?.OnWearPet();
        if (worn.Length > 0) Rejoice(null);
    }
}
