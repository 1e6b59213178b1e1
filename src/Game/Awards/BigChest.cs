using Engine.Animation;

namespace Game;

/// <summary>A chest that stands in a room: it falls in, waits, and opens when "open" is set.</summary>
internal static class BigChest
{
    private const string Art = "Awards/Chests/";

    /// <param name="name">A chest of the configuration: "clan_chest_3".</param>
    public static Animator? Create(string name, Node place)
    {
        var family = FamilyOf(name);
        var chest = (Layouts.Find(Art + name) ?? Layouts.Find(Art + family) ?? Layouts.Find(Art + "campaign_common"))?.Create<Animator>(place);
        if (family == "clan" && name.Split('_') is [_, _, var level, ..]) chest?.Node.Child<Label>("Items/Chest_slot/lvl_container/Canvas/LevelText")?.Text = level;
        return chest;
    }

    /// <summary>Chests of one family look alike, unless one has a layout of its own.</summary>
    private static string FamilyOf(string name) =>
        name.Contains("clan_chest") ? "clan" : name == "free_chest" ? "equipment" : name.Replace("_premium", "");
}
