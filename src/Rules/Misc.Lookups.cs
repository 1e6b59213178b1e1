namespace Rules;

public static partial class Misc
{
    /// <summary>Index of the first text that contains <paramref name="need"/>, -1 for none.</summary>
    public static int indexOf(string[] data, string need) => Array.FindIndex(data, text => text.Contains(need));

    public static QuestItem? getQuestById(int id) => AppSettings.quests.items.Find(quest => quest.id == id);

    /// <summary>
    /// Settings of a kind of chest; an unknown kind gets those of the first one. Free chests hold six items with the chances of
    /// the equipment chest.
    /// </summary>
    public static SettingsChestsItemData chestData(string chestType) => chestType is "free_chest" or "free_chest_coins"
        ? new SettingsChestsItemData { skin = chestType, count = 6, rarity_chances = chestData("equipment").rarity_chances }
        : Array.Find(AppSettings.chests.items, chest => chest.skin == chestType) ?? AppSettings.chests.items[0];
}
