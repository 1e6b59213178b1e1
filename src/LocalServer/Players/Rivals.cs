namespace LocalServer;

/// <summary>
/// The players of the computer: heroes whom others meet in the arena and on leaderboards. Only their faces are kept; the
/// hero is made when somebody looks at him.
/// </summary>
internal static class Rivals
{
    public const int Count = 300;

    /// <summary>Their numbers are below those of players.</summary>
    private const int First = 1000;

    private const int HighestLevel = 60;

    private static readonly string[] Titles = ["Captain", "Doctor", "Turbo", "Mad", "Iron", "Little", "Uncle", "Lucky", "Grim", "Cosmic", "Sir", "Rusty"];

    private static readonly string[] Names =
        ["Zog", "Bolt", "Pickle", "Grak", "Noodle", "Vex", "Tusk", "Waffle", "Blip", "Morg", "Sprocket", "Fang", "Pudding", "Krull", "Biscuit", "Rax", "Toad", "Zap"];

    /// <summary>Puts them all on a leaderboard that nobody is on. The stronger ones stand higher, up to this score.</summary>
    public static void Fill(Store store, Board board, int highest)
    {
        if (board.Count > 0)
            return;
        for (var place = 0; place < Count; place++)
        {
            var (id, way, random) = (First + place, (place + 1f) / Count, new Random(place));
            // Another leaderboard may have brought him, and a clan have taken him in.
            if (store.FindFace(id) == null)
                store.SetFace(id, new()
                {
                    Nick = $"{Loot.OneOf(Titles, random)} {Loot.OneOf(Names, random)}",
                    Country = Loot.OneOf(AppSettings.country.codes, random),
                    Skin = random.Next(2) == 0 ? "gorvin" : "gorvin_f",
                    Level = Math.Max(1, (int)(way * HighestLevel)),
                });
            board.Set(id, (int)(way * way * highest));
        }
    }

    /// <summary>A player, be he of the computer or not.</summary>
    public static Player? FindHero(this Store store, int id) =>
        store.FindPlayer(id) ?? (id is >= First and < First + Count && store.FindFace(id) is { } face ? Make(id, face) : null);

    /// <summary>Always the same one, and as strong as opponents of his level are.</summary>
    private static Player Make(int id, Face face)
    {
        var random = new Random(id);
        var hero = new Player { Id = id, Nick = face.Nick, Country = face.Country, Skin = face.Skin, Level = face.Level, Clan = face.Clan };
        var rarity = Misc.rarities[Math.Min(face.Level / 12, Misc.rarities.Length - 2)];
        foreach (var slot in Wardrobe.Slots)
            hero.Give(Loot.Make(slot, rarity, face.Level, random));
        var (own, wanted) = (hero.Params(0).base_vars, Opponents.ForHero(face.Level).base_vars);
        foreach (var item in hero.Items)
            item.value = (int)MathF.Round(item.value * (Misc.getSlotType(item.slottype) == "attack" ? wanted.attack / own.attack : wanted.health / own.health));
        return hero;
    }
}
