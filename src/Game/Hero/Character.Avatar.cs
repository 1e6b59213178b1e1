using System.Numerics;
using Engine.Art;

namespace Game;

public partial class Character
{
    private const int AvatarPixels = 256;

    private Sprite? avatar;

    /// <summary>The hero's head with what it wears, taken once. None if the model has no head to look at.</summary>
    public Sprite? getAvatar()
    {
        if (avatar != null || slot("helmet_slot") is not { } head) return avatar;
        // Opponents don't wear their weapon, it is a part of them.
        var weapon = slot("weapon_slot") ?? slot("weapon");
        weapon?.Active = false;
        // The head fills the picture on every stage, whatever its size. In units of 100 from the middle of the picture up.
        var zoom = AppSettings.battle.batt_avatar_camera_zoom * 100;
        var (eye, top) = (head.ToWorld(new Vector2(0, -50)), head.ToWorld(new Vector2(0, zoom - 50)));
        avatar = Painter.Photograph(character!, eye, 2 * Vector2.Distance(eye, top), AvatarPixels);
        weapon?.Active = true;
        return avatar;
    }
}
