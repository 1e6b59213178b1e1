using System.Numerics;
using Engine.Animation;

namespace Game;

/// <summary>Moves its node to the position that the target has in the first frame.</summary>
public class AnimateMoveTo : Component
{
    private Vector2 startPosition;
    private Vector2 endPosition;
    private float timer;

    public Node? moveToThisObject;
    public bool destroyAtFinalDistination;
    public float startDelaySec;
    public float animationTime = 2;

    /// <summary>Share of the distance (0 to 1) by share of the time.</summary>
    public Curve ac = Curve.Parse("0:0 1:1");

    protected override void OnStart() => Run(async steps =>
    {
        await steps.FrameEnd();
        startPosition = Node.WorldPosition;
        endPosition = moveToThisObject.IfExists()?.WorldPosition ?? startPosition;
        await steps.Seconds(startDelaySec);
        while (timer < animationTime)
        {
            timer += Time.Delta;
            Node.WorldPosition = Vector2.Lerp(startPosition, endPosition, Math.Clamp(ac.At(timer / animationTime), 0, 1));
            await steps.NextFrame();
        }
        if (destroyAtFinalDistination)
            Node.Destroy();
    });
}
