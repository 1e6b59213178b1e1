using Engine.Art;

namespace Game;

/// <summary>Shows the face of the hero that the player has chosen in its image.</summary>
public class PlayerFace : Component
{
    protected override void OnCreate()
    {
        var skin = AppData.profileData.profile.skin;
        if (skin.Length > 0) Node.Get<Image>()?.Sprite = Assets.Sprite("sprites/Avatars/" + skin);
    }
}
