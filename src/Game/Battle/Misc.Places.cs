using Engine.Art;

namespace Game;

public static class MiscPlaces
{
    extension(Misc)
    {
        /// <summary>The picture of a place where fights are; the laboratory for one that isn't drawn.</summary>
        public static Sprite? getBattlePlace(string? location)
        {
            var name = Misc.UppercaseFirst(location ?? "");
            foreach (var drawing in new[] { $"backgrounds/{name}_bg", $"backgrounds/{name}_main_bg" })
                if (Assets.Has(drawing)) return Assets.Sprite(drawing);
            return Assets.Sprite("backgrounds/Lab_main_bg");
        }
    }
}
