namespace Game;

/// <summary>
/// A column of messages with the newest at the bottom. Messages added above or below don't move the ones that the player is
/// reading. At the end of the column it scrolls on to new messages by itself.
/// </summary>
public class ChatColumn : Component
{
    /// <summary>Distance from the end, in units, up to which the player counts as reading the newest message.</summary>
    private const float Near = 200;

    /// <summary>Older messages are requested as soon as less than this height, in units, lies above the visible ones.</summary>
    private const float Ahead = 800;

    private float end, place;
    private (float, float) view;
    private bool gliding;

    public Scroll list = null!;

    /// <summary>Parent of the messages.</summary>
    public Node rows = null!;

    /// <summary>Called once a frame while the player is close to the oldest message that is shown.</summary>
    public Action? wantsOlder;

    /// <summary>Runs a change of the messages above the visible ones, without moving those.</summary>
    public void KeepPlace(Action change)
    {
        var below = list.End - list.Offset;
        change();
        end = list.End;
        list.Offset = place = end - below;
    }

    public void ShowEnd() => list.Offset = end = place = list.End;

    /// <summary>
    /// Back in the chat, the player sees the newest message, unless there is none since and an older one was being read.
    /// </summary>
    protected override void OnEnable()
    {
        if (end - list.Offset < Near || list.End > end) ShowEnd();
    }

    protected override void OnUpdate()
    {
        if (list.Offset < Ahead) wantsOlder?.Invoke();
        if (HasNewSize() && end - list.Offset < Near) ShowEnd();
        if (end != list.End)
        {
            gliding |= end - list.Offset < Near;
            (end, place) = (list.End, list.Offset);
        }
        // The player's own scrolling has priority.
        gliding = gliding && !Pointer.IsDown && list.Offset == place && place != end;
        if (!gliding) return;
        var rest = end - place;
        list.Offset = place = rest < 1 ? end : end - rest * MathF.Pow(0.8f, Time.RealDelta * 60);
    }

    /// <summary>In a window of another shape the lines break elsewhere, which changes all heights.</summary>
    private bool HasNewSize()
    {
        var before = view;
        view = (list.Node.Width, list.Node.Height);
        return view != before;
    }
}
