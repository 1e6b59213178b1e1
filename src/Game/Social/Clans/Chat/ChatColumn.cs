namespace Game;

/// <summary>
/// Messages one below the other, the newest at the bottom. What comes above or below never moves what the player is reading;
/// who reads the newest goes on to the next one by himself.
/// </summary>
public class ChatColumn : Component
{
    /// <summary>Who is no farther from the end reads the newest.</summary>
    private const float Near = 200;

    /// <summary>So much is there above what is seen, before anybody gets to it.</summary>
    private const float Ahead = 800;

    private float end, place;
    private (float, float) view;
    private bool gliding;

    public Scroll list = null!;

    /// <summary>The messages are its children.</summary>
    public Node rows = null!;

    /// <summary>Asked once a frame while the player is close to the oldest message there is.</summary>
    public Action? wantsOlder;

    /// <summary>Changes what stands above, and leaves what is seen where it is.</summary>
    public void KeepPlace(Action change)
    {
        var below = list.End - list.Offset;
        change();
        end = list.End;
        list.Offset = place = end - below;
    }

    public void ShowEnd() => list.Offset = end = place = list.End;

    /// <summary>Whoever comes back finds the newest, if there is any.</summary>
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
        // The player's own hand goes first.
        gliding = gliding && !Pointer.Held && list.Offset == place && place != end;
        if (!gliding) return;
        var rest = end - place;
        list.Offset = place = rest < 1 ? end : end - rest * MathF.Pow(0.8f, Time.RealDelta * 60);
    }

    /// <summary>In a window of another shape all lines break elsewhere.</summary>
    private bool HasNewSize()
    {
        var before = view;
        view = (list.Node.Width, list.Node.Height);
        return view != before;
    }
}
