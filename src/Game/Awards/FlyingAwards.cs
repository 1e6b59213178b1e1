using Engine.Art;

namespace Game;

/// <summary>Lets what the player gets fly to where it is counted. Lies above the rest of its screen.</summary>
public class FlyingAwards : Component
{
    private const int MaxAwards = 8;
    private const float DelaySeconds = 0.06f;

    /// <summary>Seconds until the first one arrives.</summary>
    public const float FlightSeconds = 0.5f;

    /// <summary>One of them.</summary>
    public Template flyingAward = null!;

    /// <param name="type">The resource, in any of its spellings.</param>
    public void Fly(string type, Node from, Node? to, int count)
    {
        if (to == null || Misc.getResourceIcon(Misc.UppercaseFirst(type)) is not { } icon) return;
        for (var i = 0; i < Math.Min(count, MaxAwards); i++)
        {
            var award = flyingAward.Create<AnimateMoveTo>(Node)!;
            award.Node.WorldPosition = from.WorldPosition;
            award.Node.X += 22 * MathF.Sin(i * 2.4f);
            award.Node.Y += 16 * MathF.Cos(i * 2.4f);
            award.Node.Get<Image>()!.Sprite = Assets.Sprite(icon);
            (award.moveToThisObject, award.startDelaySec) = (to, i * DelaySeconds);
        }
    }

    /// <summary>Nobody wants to see them fly on when he comes back to the screen.</summary>
    protected override void OnDisable() => Node.DestroyChildren();
}
