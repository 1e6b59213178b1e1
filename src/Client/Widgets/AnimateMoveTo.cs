using System.Numerics;
using Engine.Animation;

namespace Client;

/// <summary>Moves its node to the position that the target has in the first frame.</summary>
public class AnimateMoveTo : Component
{
    public Node? moveToThisObject;
    public bool destroyAtFinalDistination;
    public float startDelaySec;
    public float animationTime = 2;

    /// <summary>Share of the distance (0 to 1) by share of the time.</summary>
    public Curve ac = Curve.Parse("0:0 1:1");

    protected override void OnStart() => Run(async steps =>
    {
        await steps.FrameEnd();
        var start = Node.WorldPosition;
        var end = moveToThisObject.IfExists()?.WorldPosition ?? start;
        await steps.Seconds(startDelaySec);
        for (var timer = 0f; timer < animationTime;)
        {
            timer += Time.Delta;
            Node.WorldPosition = Vector2.Lerp(start, end, Math.Clamp(ac.At(timer / animationTime), 0, 1));
            await steps.NextFrame();
        }
        if (destroyAtFinalDistination)
            Node.Destroy();
    });
}
