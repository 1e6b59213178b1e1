using Engine.Animation;
using Engine.Art;

namespace Game;

public static class MiscLocations
{
    extension(Misc)
    {
        /// <summary>Shows a place where fights are, with all that moves there; the laboratory for one that isn't drawn.</summary>
        public static void ShowLocation(Node picture, string? location)
        {
            var name = Misc.UppercaseFirst(location ?? "");
            var drawing = Array.Find([$"backgrounds/{name}_bg", $"backgrounds/{name}_main_bg"], Assets.Has) ?? "backgrounds/Lab_main_bg";
            picture.DestroyChildren();
            new Node("place", picture).Add(new Model { Drawing = drawing });
        }
    }
}
