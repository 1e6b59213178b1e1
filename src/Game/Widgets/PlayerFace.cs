using Engine.Art;

namespace Game;

/// <summary>Shows the face of a hero in its image: that of the player's own, unless another is set.</summary>
public class PlayerFace : Component
{
    private static readonly string[] grounds = ["blue", "green", "violet", "orange", "red", "rare", "uncommon", "epic"];

    private string? _skin;

    /// <summary>Which hero it is. One that this game doesn't know looks like most.</summary>
    public string skin
    {
        get => _skin ?? AppData.profileData.profile.skin;
        set
        {
            _skin = value;
            Show();
        }
    }

    /// <summary>The colour behind a player's face, always the same one.</summary>
    public static Fill BackgroundOf(int player) => Layouts.Color(grounds[(uint)player % grounds.Length]);

    protected override void OnCreate()
    {
        if (skin.Length > 0) Show();
    }

    private void Show()
    {
        const string faces = "sprites/Avatars/";
        Node.Get<Image>()?.Sprite = Assets.Sprite(faces + (skin.Length > 0 && Assets.Has(faces + skin) ? skin : "gorvin"));
    }
}
