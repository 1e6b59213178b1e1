using Engine.Animation;

namespace Game;

/// <summary>Ends an effect: its node is destroyed when its animation has played once, and the delay is over.</summary>
public class DestroySelf : Component
{
    private Animator? animator;
    private float? left;

    /// <summary>The node is only hidden: whoever has made it shows it again.</summary>
    public bool hides;

    /// <summary>Seconds after the animation's end.</summary>
    public float delayAfterAnimEnd;

    protected override void OnEnable() => (animator, left) = (Node.Get<Animator>(), null);

    protected override void OnUpdate()
    {
        // Who has shown the node may have chosen its clip only then.
        left = (left ?? (animator?.Length ?? 0) + delayAfterAnimEnd) - (animator?.Delta ?? Time.Delta);
        if (left > 0) return;
        if (hides) Node.Active = false;
        else Node.Destroy();
    }
}
