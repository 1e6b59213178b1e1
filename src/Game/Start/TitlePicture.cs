using Engine.Animation;

namespace Game;

/// <summary>The picture over which the game loads. Who has to wait sees it come to life; most starts are over before it is worth the work.</summary>
public class TitlePicture : Component
{
    private const double Patience = 0.8;

    private double shown;

    protected override void OnEnable() => shown = Time.Real;

    protected override void OnUpdate()
    {
        if (Time.Real - shown < Patience || Node.Get<Image>() is not { } still) return;
        still.Destroy();
        Node.Add(new Model { Drawing = "backgrounds/Loading_bg" });
    }
}
