namespace Game;

/// <summary>One of several rewards, with a plus sign between them.</summary>
public class SocialJoinAwardItem : Component
{
    public AwardImage awardImage = null!;
    public AwardName awardName = null!;

    /// <summary>Shown before all rewards but the first.</summary>
    public Node plus = null!;

    /// <summary>From 0.</summary>
    public int idx { set => plus.Active = value > 0; }

    public AwardImageData awardData { set => awardImage.data = awardName.data = value; }
}
