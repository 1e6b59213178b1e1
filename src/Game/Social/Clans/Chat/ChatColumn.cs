namespace Game;

/// <summary>
/// A column of messages with the newest at the bottom. Messages added above or below don't move the ones that the player is
/// reading. At the end of the column it scrolls on to new messages by itself.
/// </summary>
public class ChatColumn : Component
{
    /// <summary>Distance from the end, in units, up to which the player counts as reading the newest message.</summary>
    private const float NewestDistance = 200;

    /// <summary>Older messages are requested as soon as less than this height, in units, lies above the visible ones.</summary>
    private const float PreloadHeight = 800;

    /// <summary><see cref="list"/>'s end and offset when this class last looked, to notice new messages and scrolling.</summary>
    private float knownEnd, knownOffset;

    private (float, float) knownSize;
    private bool isGliding;

    public Scroll list = null!;

    /// <summary>Parent of the messages.</summary>
    public Node rows = null!;

    /// <summary>Called once a frame while the player is close to the oldest message that is shown.</summary>
    public Action? onNearOldest;

    private bool IsAtNewest => knownEnd - list.Offset < NewestDistance;

    /// <summary>Runs a change of the messages above the visible ones, without moving those.</summary>
    public void KeepPosition(Action change)
    {
        var below = list.End - list.Offset;
        change();
        knownEnd = list.End;
        list.Offset = knownOffset = knownEnd - below;
    }

    public void ScrollToEnd() => list.Offset = knownEnd = knownOffset = list.End;

    /// <summary>
    /// Shows the newest message when the player returns to the chat. Only if none has arrived meanwhile does the column stay at
    /// an older one.
    /// </summary>
    protected override void OnEnable()
    {
        if (IsAtNewest || list.End > knownEnd)
            ScrollToEnd();
    }

    protected override void OnUpdate()
    {
        if (list.Offset < PreloadHeight)
            onNearOldest?.Invoke();
        if (HasNewSize() && IsAtNewest)
            ScrollToEnd();
        if (knownEnd != list.End)
        {
            isGliding |= IsAtNewest;
            (knownEnd, knownOffset) = (list.End, list.Offset);
        }

        // The player's own scrolling has priority.
        var isScrolledByPlayer = Pointer.IsDown || list.Offset != knownOffset;
        if (isScrolledByPlayer || knownOffset == knownEnd)
            isGliding = false;
        if (isGliding)
            Glide();
    }

    /// <summary>Moves a part of the remaining way to the end.</summary>
    private void Glide()
    {
        var distance = knownEnd - knownOffset;
        knownOffset = distance < 1 ? knownEnd : knownEnd - distance * MathF.Pow(0.8f, Time.RealDelta * 60);
        list.Offset = knownOffset;
    }

    /// <summary>In a window of another shape the lines break elsewhere, which changes all heights.</summary>
    private bool HasNewSize()
    {
        var before = knownSize;
        knownSize = (list.Node.Width, list.Node.Height);
        return knownSize != before;
    }
}
