using System.Globalization;

namespace Game;

/// <summary>What things do, with the figure of their level.</summary>
public static class MiscDescriptions
{
    extension(Misc)
    {
        public static string getSlotName(string slottype) => JsonLocalization.Localize("Slot." + Misc.UppercaseFirst(slottype));

        public static string getRuneDescr(RuneItemData rune) => text("Rune", rune.key, AppSettings.runeData(rune.key)?.upgrades, rune.level);

        public static string getPetDescr(PetItemData pet) => text("Pet", pet.key, AppSettings.petData(pet.key)?.upgrades, pet.level);

        public static string getGemDescr(GemItemData gem) =>
            text("Gem", gem.keyword, AppSettings.gems.GetSkillPercent(gem).ToString(CultureInfo.InvariantCulture));
    }

    private static string text(string kind, string key, string[]? byLevel, int level) =>
        text(kind, key, byLevel is { Length: > 0 } ? Misc.getArrayValue(byLevel, level)! : "");

    private static string text(string kind, string key, string figure) =>
        JsonLocalization.Localize($"{kind}.{Misc.UppercaseFirst(key)}_descr", Misc.numberText(figure));
}
