using Engine.Art;

namespace Game;

/// <summary>Names and pictures of what a hero can own: one place for the words that texts and drawings are named by.</summary>
public static class MiscThings
{
    extension(Misc)
    {
        public static string getItemName(CharacterItemData item) => text("Item", item.itemkey);

        public static string getSkinName(CharacterItemData skin) => text("Skin", $"{skin.keyword}_{skin.slottype}");

        public static string getRuneName(string key) => text("Rune", key);

        public static string getPetName(string key) => text("Pet", key);

        public static string getKeyName(string kind) => text("Key", kind);

        public static string getGemName(string keyword) => text("Gem", keyword);

        public static string getScrollName(string rarity) => text("Scroll", rarity);

        public static string getRarityName(string rarity) => text("Rarity", rarity);

        /// <summary>What its strike is called: "Fire kick".</summary>
        public static string getSkillName(CharacterItemSkill skill) => text("Hit", $"{skill.key}_{skill.effect}");

        public static string getStatName(string stat) => text("Stat", stat);

        /// <summary>The word for a stat in percent: what raises the attack isn't called as the attack itself.</summary>
        public static string getPercentWord(string stat) => stat is "attack" or "health" ? stat + "_bonus" : stat;

        /// <summary>The picture of one of the stats of <see cref="CharacterExtVars"/>.</summary>
        public static Sprite? getStatSprite(string stat) => Assets.Sprite("sprites/Character/" + stat);

        /// <summary>What an item in this slot raises: a sword or a heart.</summary>
        public static Sprite? getValueSprite(string slottype) => Assets.Sprite("sprites/icons/" + Misc.getSlotType(slottype));

        public static Sprite? getSlotSprite(string slottype) => Assets.Sprite("sprites/Popups/Character/Slots_icons/" + slottype);

        public static Sprite? getEffectSprite(string? effect) => string.IsNullOrEmpty(effect) ? null : Assets.Sprite("sprites/icons/Effects/" + effect);

        public static Sprite? getSkillSprite(CharacterItemSkill skill) =>
            Assets.Sprite("sprites/icons/Skills/" + (skill.key == "roll" ? $"roll_{skill.effect}" : skill.key));

        public static Sprite? getGemSprite(GemItemData gem) => Assets.Sprite($"sprites/icons/Gems/gem_{gem.keyword}_{gem.rarity}");

        /// <summary>A socket that waits for a gem of this kind.</summary>
        public static Sprite? getSocketSprite(string kind) => Assets.Sprite($"sprites/icons/Gems/gem_{kind}_empty");

        public static Sprite? getAmplificationSprite(string keyword) => Assets.Sprite("sprites/Popups/Misc/BuffsPermanent/" + keyword);

        /// <summary>A chest; one for premium players looks like the plain one.</summary>
        public static Sprite? getChestSprite(string chest) =>
            Assets.Sprite("sprites/icons/Awards/chest_" + chest.Replace("_premium", ""));
    }

    private static string text(string kind, string? key) => JsonLocalization.Localize($"{kind}.{Misc.UppercaseFirst(key ?? "")}");
}
