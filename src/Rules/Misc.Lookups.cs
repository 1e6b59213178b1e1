namespace Rules;

public static partial class Misc
{
    /// <summary>The place of the first text that contains another, -1 when none does.</summary>
    public static int indexOf(string[] data, string need) => Array.FindIndex(data, text => text.Contains(need));

    public static QuestItem? getQuestById(int id) => AppSettings.quests.items.Find(quest => quest.id == id);

    /// <summary>What a kind of chest holds; the free ones are equipment chests of six items.</summary>
    public static SettingsChestsItemData chestData(string chestType) => chestType is "free_chest" or "free_chest_coins"
        ? new SettingsChestsItemData { skin = chestType, count = 6, rarity_chances = chestData("equipment").rarity_chances }
        : Array.Find(AppSettings.chests.items, chest => chest.skin == chestType) ?? AppSettings.chests.items[0];
}
