using Engine.Animation;

namespace Game;

/// <summary>Ends an effect: its node is destroyed when its animation has played once, and the delay is over.</summary>
public class DestroySelf : Component
{
    private Animator? animator;
    private float left;

    /// <summary>Seconds after the animation's end.</summary>
    public float delayAfterAnimEnd;

    protected override void OnStart()
    {
        animator = Node.Get<Animator>();
        left = (animator?.Length ?? 0) + delayAfterAnimEnd;
    }

    protected override void OnUpdate()
    {
        left -= animator?.Delta ?? Time.Delta;
        if (left <= 0) Node.Destroy();
    }
}
