using Engine.Art;

namespace Game;

/// <summary>A clan's emblem: a sign on a coloured ground with a pattern. It travels as "1,sign,pattern,ground,tint".</summary>
public class ClanIcon : Component
{
    public Image? iconColor;
    public Image? iconSign;
    public Image? iconPattern;

    private string[] parts = ["1", "1", "1", "#FFFFFF", "#FFFFFF"];

    public string iconData
    {
        get => string.Join(',', parts);
        set
        {
            if (value == iconData || value.Split(',') is not { Length: 5 } given) return;
            parts = given;
            Show();
        }
    }

    protected override void OnCreate() => Show();

    private void Show()
    {
        iconColor?.Tint = Misc.hexToColor(parts[3]);
        iconPattern?.Tint = Misc.hexToColor(parts[4], iconPattern.Tint.Alpha / 255f);
        Put(iconSign, "Signs/clan_sign_" + parts[1]);
        Put(iconPattern, "Patterns/pattern_" + parts[2]);
    }

    private static void Put(Image? image, string name)
    {
        if (image != null && Assets.Has("sprites/Popups/Clans/" + name)) image.Sprite = Assets.Sprite("sprites/Popups/Clans/" + name);
    }
}
