using Engine.Animation;

namespace Game;

/// <summary>
/// The loading screen's picture. If the player has to wait, an animated drawing replaces it. That takes some work, and most
/// starts are over before.
/// </summary>
public class TitlePicture : Component
{
    private const double AnimationDelaySeconds = 0.8;

    private double shownAt;

    protected override void OnEnable() => shownAt = Time.Real;

    protected override void OnUpdate()
    {
        if (Time.Real - shownAt < AnimationDelaySeconds || Node.Get<Image>() is not { } still)
            return;
        still.Destroy();
        Node.Add(new Model { Drawing = "backgrounds/Loading_bg" });
    }
}
