namespace Game;

/// <summary>What the server has agreed to, in the hero's record and in the list.</summary>
public partial class SlotSelectPopup
{
    private void ListenerBreakToPartsData(BreakToPartsData answer)
    {
        hero.items?.RemoveAll(item => item.id == answer.idBreak);
        hintsController?.show(JsonLocalization.Localize("Popup.Recycle.Hint_recycled_" + answer.rarity));
        if (!isItem) return;
        UpdateList();
        if (selectedSlot?.itemData is { } item) characterPopup?.ShowCompareSlotItem(item, 0, null);
    }

    private void ListenerRuneWearData(RuneWearData answer)
    {
        hero.runes.Find(rune => rune.key == answer.prev_item)?.is_wearing = false;
        hero.runes.Find(rune => rune.key == answer.rune)?.is_wearing = !answer.unwear;
        foreach (var slot in itemSlots) slot.weared = slot.runeData?.is_wearing == true;
    }

    private void ListenerHirePetPetData(HirePetPetData answer)
    {
        hero.pets.Find(pet => pet.key == answer.prev_pet)?.is_wearing = false;
        hero.pets.Find(pet => pet.key == answer.pet)?.is_wearing = true;
        BeforeClose();
    }

    private void ListenerDismissPetData(DismissPetData answer)
    {
        if (answer.pet.Length == 0) return;
        hero.pets.Find(pet => pet.key == answer.pet)?.is_wearing = false;
        BeforeClose();
    }

    private void ListenerSkinWearData(SkinWearData answer)
    {
        hero.skins.Find(skin => skin.id == answer.prev_skin)?.is_wearing = false;
        UpdateSkins(answer.idWear, true);
    }

    private void ListenerSkinUnwearData(SkinUnwearData answer)
    {
        if (answer.done) UpdateSkins(answer.idUnwear, false);
    }

    private void UpdateSkins(int id, bool isWorn)
    {
        var skin = hero.skins.Find(skin => skin.id == id);
        skin?.is_wearing = isWorn;
        AppData.profileData.skins = hero.skins.FindAll(static skin => skin.is_wearing);
        if (skin != null && PopupManager.Instance.GetPopup<SkinsPopup>() is { } skins)
        {
            skins.SetSkinData(skin.slottype);
            skins.SetSkinCharacter();
        }
        BeforeClose();
    }

    private void UpdateItemGems()
    {
        foreach (var slot in itemSlots) slot.UpdateGems();
        if (selectedSlot != null) slotSelect.UpdateSlot(selectedSlot);
    }
}
