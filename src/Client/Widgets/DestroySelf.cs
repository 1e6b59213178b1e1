using Engine.Animation;

namespace Client;

/// <summary>Ends an effect: destroys its node after the animation has played once, and a delay.</summary>
public class DestroySelf : Component
{
    private Animator? animator;
    private float? left;

    /// <summary>Whether the node is only hidden, so that it can be shown again.</summary>
    public bool hides;

    /// <summary>Seconds to wait after the animation's end.</summary>
    public float delayAfterAnimEnd;

    protected override void OnEnable()
    {
        animator = Node.Get<Animator>();
        left = null;
    }

    protected override void OnUpdate()
    {
        // The caller may start a clip after activating the node, so its length is read in the first update.
        left ??= (animator?.Length ?? 0) + delayAfterAnimEnd;
        left -= animator?.Delta ?? Time.Delta;
        if (left > 0)
            return;
        if (hides)
            Node.Active = false;
        else
            Node.Destroy();
    }
}
