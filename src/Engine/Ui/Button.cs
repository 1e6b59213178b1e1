using System.Numerics;

namespace Engine;

/// <summary>
/// Something to click. Under the mouse it becomes brighter and a little larger; while pressed it moves down and becomes
/// smaller.
/// </summary>
public class Button : Touchable
{
    private const float Sink = 4;
    private const float Shrink = 0.04f;

    /// <summary>Units by which a button gets wider under the mouse. A factor would enlarge wide buttons too much.</summary>
    private const float Swell = 4;

    private const float Seconds = 0.06f;

    private bool interactable = true;
    private bool held;
    private bool hovered;
    private float depth;
    private float swollen;

    public Signal Click { get; } = new();

    /// <summary>Raised by a click while the button isn't <see cref="Interactable"/>, so that the game can tell why.</summary>
    public Signal Refused { get; } = new();

    /// <summary>
    /// Raised when any button is clicked, before its own listeners are called. The game plays the click sound.
    /// </summary>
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

    /// <summary>Name of the click sound. The game plays it.</summary>
    public string Sound { get; set; } = "Click_Btn";

    /// <summary>True if the button moves and changes its size when it is pressed or under the mouse.</summary>
    public bool Moves { get; set; } = true;

    /// <summary>Does the same as a click by the user.</summary>
    public void Press()
    {
        if (!interactable) return;
        AnyClick?.Invoke(this);
        OnClick();
    }

    /// <summary>What happens at a click. By default the listeners of <see cref="Click"/> are called.</summary>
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

    /// <summary>Moves a value towards 1 or 0. Returns false if it is there already.</summary>
    private static bool Follow(ref float place, bool on)
    {
        if (place == (on ? 1 : 0)) return false;
        place = Math.Clamp(place + (on ? 1 : -1) * Time.RealDelta / Seconds, 0, 1);
        return true;
    }

    private void Pose()
    {
        var pose = Node.Pose;
        // Something as wide as the window doesn't look like a button, so it doesn't become brighter.
        if (Node.width < Scenes.Root.width) pose.Light = swollen;
        if (!Moves) return;
        pose.Y = -Sink * depth;
        pose.ScaleX = pose.ScaleY = 1 + Swell / MathF.Max(Node.width, Swell) * swollen - Shrink * depth;
    }
}
