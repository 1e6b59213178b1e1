using Engine.Animation;

namespace Game;

/// <summary>Ends an effect: its node is destroyed when its animation has played, and the delay is over.</summary>
public class DestroySelf : Component
{
    private Animator? animator;

    /// <summary>Seconds after the animation's end.</summary>
    public float delayAfterAnimEnd;

    protected override void OnStart() => animator = Node.Get<Animator>();

    protected override void OnUpdate()
    {
        if (animator is { State.Length: > 0 }) return;
        delayAfterAnimEnd -= Time.Delta;
        if (delayAfterAnimEnd <= 0) Node.Destroy();
    }
}
