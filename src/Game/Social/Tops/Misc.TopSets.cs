namespace Game;

/// <summary>The set that the best players of a day win piece by piece, as the player would get it.</summary>
public static class MiscTopSets
{
    extension(Misc)
    {
        /// <summary>None for a key that isn't of the set.</summary>
        public static CharacterItemData? getTopSetItem(string key) => AppSettings.topSets.set_items.Find(piece => piece.keyword == key) is { } piece
            ? Misc.createTopSetItem(piece, AppData.profileData.profile.level, Misc.getItemWinsCount(key))
            : null;

        /// <summary>"vampire" of "weapon_vampire".</summary>
        public static string getSetName(string key) => key.Split('_') is [_, var name, ..] ? name : "";

        /// <summary>An item's attack or health with what the hero adds to it.</summary>
        public static int getValueWithBonus(string slotType, int value) =>
            value + (Misc.getSlotType(slotType) == "attack" ? Misc.getAttackIncValue(value, 0) : Misc.getHealthIncValue(value, 0));

        /// <summary>"TopDaily.Title.Fights" of "fights", with a second part if there is one.</summary>
        public static string getTopText(string area, string keyword, string type = "") =>
            JsonLocalization.Localize($"TopDaily.{area}.{Misc.UppercaseFirst(keyword)}{(type.Length > 0 ? "." + Misc.UppercaseFirst(type) : "")}");
    }
}
