using System.Numerics;

namespace Engine;

/// <summary>Something to click. It lights up and swells a little under the mouse, and sinks and shrinks while it is held.</summary>
public class Button : Touchable
{
    private const float Sink = 4;
    private const float Shrink = 0.04f;

    /// <summary>In units, so that wide buttons don't jump at the player.</summary>
    private const float Swell = 4;

    private const float Seconds = 0.06f;

    private bool interactable = true;
    private bool held;
    private bool hovered;
    private float depth;
    private float swollen;

    public Signal Click { get; } = new();

    /// <summary>Somebody has tapped it while it is switched off, and may want to know why it is.</summary>
    public Signal Refused { get; } = new();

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
        OnClick();
    }

    /// <summary>What the button itself does at a click; listeners may come and go.</summary>
    protected virtual void OnClick() => Click.Invoke();

    protected internal override void OnPress(Vector2 at) => held = interactable;

    protected internal override void OnRelease(Vector2 at, bool inside)
    {
        held = false;
        if (!inside) return;
        if (interactable) Press();
        else Refused.Invoke();
    }

    protected internal override void OnHover(bool over) => hovered = over;

    protected override void OnUpdate()
    {
        if (!(Follow(ref depth, held) | Follow(ref swollen, hovered && interactable && !held))) return;
        Pose();
    }

    protected override void OnDisable()
    {
        held = hovered = false;
        if (depth == 0 && swollen == 0) return;
        depth = swollen = 0;
        Pose();
    }

    /// <summary>Returns whether there was anything left to move.</summary>
    private static bool Follow(ref float place, bool on)
    {
        if (place == (on ? 1 : 0)) return false;
        place = Math.Clamp(place + (on ? 1 : -1) * Time.RealDelta / Seconds, 0, 1);
        return true;
    }

    private void Pose()
    {
        var pose = Node.Pose;
        // What fills the window is no button to the eye.
        if (Node.width < Scenes.Root.width) pose.Light = swollen;
        if (!Moves) return;
        pose.Y = -Sink * depth;
        pose.ScaleX = pose.ScaleY = 1 + Swell / MathF.Max(Node.width, Swell) * swollen - Shrink * depth;
    }
}
