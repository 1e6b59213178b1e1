using System.Numerics;

namespace Engine;

/// <summary>Something to click. It sinks and shrinks a little while it is held.</summary>
public class Button : Touchable
{
    private const float Sink = 4;
    private const float Shrink = 0.04f;
    private const float Seconds = 0.06f;

    private bool interactable = true;
    private bool held;
    private float depth;

    public Signal Click { get; } = new();

    /// <summary>Raised for every button's click, before its own listeners: the click sound.</summary>
    public static event Action<Button>? AnyClick;

    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            Node.Pose.Opacity = value ? 1 : 0.5f;
        }
    }

    /// <summary>What is to be heard when it is clicked; the game plays it.</summary>
    public string Sound { get; set; } = "Click_Btn";

    /// <summary>Whether the button moves under the finger.</summary>
    public bool Moves { get; set; } = true;

    /// <summary>Does what a click by hand does.</summary>
    public void Press()
    {
        if (!interactable) return;
        AnyClick?.Invoke(this);
        Click.Invoke();
    }

    protected internal override void OnPress(Vector2 at) => held = interactable;

    protected internal override void OnRelease(Vector2 at, bool inside)
    {
        held = false;
        if (inside) Press();
    }

    protected override void OnUpdate()
    {
        var goal = held ? 1 : 0;
        if (depth == goal || !Moves) return;
        depth = Math.Clamp(depth + (held ? 1 : -1) * Time.RealDelta / Seconds, 0, 1);
        var pose = Node.Pose;
        pose.Y = -Sink * depth;
        pose.ScaleX = pose.ScaleY = 1 - Shrink * depth;
    }

    protected override void OnDisable()
    {
        held = false;
        if (depth == 0) return;
        depth = 0;
        (Node.Pose.Y, Node.Pose.ScaleX, Node.Pose.ScaleY) = (0, 1, 1);
    }
}
