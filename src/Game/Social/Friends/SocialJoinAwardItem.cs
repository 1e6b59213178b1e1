namespace Game;

/// <summary>One of several rewards, with a plus sign between them.</summary>
public class SocialJoinAwardItem : Component
{
    private int _idx;
    private AwardImageData _awardData = new();

    public AwardImage awardImage = null!;
    public AwardName awardName = null!;

    /// <summary>Shown before all rewards but the first.</summary>
    public Node plus = null!;

    /// <summary>From 0.</summary>
    public int idx
    {
        get => _idx;
        set
        {
            _idx = value;
            plus.Active = value > 0;
        }
    }

    public AwardImageData awardData
    {
        get => _awardData;
        set => _awardData = awardImage.data = awardName.data = value;
    }
}
