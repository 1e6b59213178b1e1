using Engine.Animation;

namespace Game;

/// <summary>A large animated chest. It falls in, waits, and opens when "open" is set on its animator.</summary>
internal static class BigChest
{
    private const string Art = "Awards/Chests/";

    /// <param name="name">A chest of the configuration, such as "clan_chest_3".</param>
    public static Animator? Create(string name, Node parent)
    {
        var family = FamilyOf(name);
        var layout = Layouts.Find(Art + name) ?? Layouts.Find(Art + family) ?? Layouts.Find(Art + "campaign_common");
        var chest = layout?.Create<Animator>(parent);
        if (family == "clan" && name.Split('_') is [_, _, var level, ..])
            chest?.Node.Child<Label>("Items/Chest_slot/lvl_container/Canvas/LevelText")?.Text = level;
        return chest;
    }

    /// <summary>The chests of a family look alike, unless one has a layout of its own.</summary>
    private static string FamilyOf(string name) =>
        name.Contains("clan_chest") ? "clan" : name == "free_chest" ? "equipment" : name.Replace("_premium", "");
}
