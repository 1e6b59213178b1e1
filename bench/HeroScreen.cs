namespace Bench;

/// <summary>The hero screen without input. Only the hero moves.</summary>
internal static class HeroScreen
{
    private const int Frames = 300;

    public static void Measure()
    {
        PopupManager.Instance.Open(PopupType.CHARACTER);
        Canvas.Frame();
        EventHolder<CharacterData>.Send(CreateHero());
        // Measured before the hero starts one of his occasional movements.
        Canvas.ReportFrames("hero screen", Frames);
    }

    private static CharacterData CreateHero()
    {
        var random = new Random(1);
        var player = AppData.profileData;
        var items = Array.ConvertAll(Wardrobe.Slots, slot => Loot.CreateItem(slot, "rare", player.profile.level, random));
        for (var i = 0; i < items.Length; i++)
        {
            items[i].id = i + 1;
            items[i].is_wearing = true;
        }
        return new() { profile = player.profile, player_params = player.player_params, items = [.. items], amp_data = "1:2,3" };
    }
}
