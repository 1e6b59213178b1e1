using System.Globalization;

namespace Game;

/// <summary>The texts that tell what a thing does at its level.</summary>
public static class MiscDescriptions
{
    extension(Misc)
    {
        public static string getSlotName(string slottype) => JsonLocalization.Localize("Slot." + Misc.UppercaseFirst(slottype));

        /// <param name="kind">Begins the key of the text: "Rune" for "Rune.Rune_wall_descr".</param>
        /// <param name="value">Fills the text's place {0}.</param>
        public static string getDescr(string kind, string key, string value) =>
            JsonLocalization.Localize($"{kind}.{Misc.UppercaseFirst(key)}_descr", Misc.numberText(value));

        public static string getRuneDescr(RuneItemData rune) => text("Rune", rune.key, AppSettings.runeData(rune.key)?.upgrades, rune.level);

        public static string getPetDescr(PetItemData pet) => text("Pet", pet.key, AppSettings.petData(pet.key)?.upgrades, pet.level);

        public static string getGemDescr(GemItemData gem) =>
            Misc.getDescr("Gem", gem.keyword, AppSettings.gems.GetSkillPercent(gem).ToString(CultureInfo.InvariantCulture));
    }

    private static string text(string kind, string key, string[]? byLevel, int level) =>
        Misc.getDescr(kind, key, byLevel is { Length: > 0 } ? Misc.getArrayValue(byLevel, level)! : "");
}
