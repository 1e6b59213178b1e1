using System.Numerics;

namespace Engine;

/// <summary>The mouse or a finger. The window reports its events; tests do so themselves, in the same units.</summary>
public static class Pointer
{
    private const float DragStart = 10;

    /// <summary>Real seconds within which a second click makes a double click.</summary>
    private const double DoubleClick = 0.25;

    /// <summary>Real seconds that a player needs to notice a change and hold back a click.</summary>
    private const double Glance = 0.5;

    /// <summary>Real seconds without movement after which the mouse no longer hovers over anything.</summary>
    private const double Stillness = 4;

    private static Touchable? pressed;
    private static Touchable? hovered;
    private static Scroll? scrolled;

    /// <summary>The topmost component or list where the press began. Dragging scrolls this list or one around it.</summary>
    private static Component? grabbed;

    private static Vector2 start;

    /// <summary>Real time of the last movement.</summary>
    private static double moved;

    /// <summary>The component clicked last, and the real time of the click.</summary>
    private static (Touchable Touched, double At)? click;

    /// <summary>Real time of the last call to <see cref="Renew"/>; null if there was none since the last click.</summary>
    private static double? renewed;

    /// <summary>In units from the centre of the screen, y up.</summary>
    public static Vector2 Position { get; private set; }

    public static bool Held { get; private set; }

    /// <summary>The component pressed last, which may be destroyed by now.</summary>
    public static Touchable? LastPressed { get; private set; }

    /// <summary>Raised for every press, before a component receives it: tooltips close on it.</summary>
    public static event Action? Pressed;

    public static void Press(Vector2 at)
    {
        Move(at);
        Held = true;
        var found = Find(at);
        if (IsHasty(found, at)) found = null;
        (start, grabbed) = (at, Find(Scenes.Root, at, orList: true));
        Pressed?.Invoke();
        LastPressed = pressed = found;
        if (Keyboard.Focus is { } focus && focus != pressed) Keyboard.Focus = null;
        pressed?.OnPress(at);
    }

    public static void Move(Vector2 at)
    {
        var by = at - Position;
        (Position, moved) = (at, Time.Real);
        if (!Held)
        {
            Hover(Find(at));
            return;
        }
        if (scrolled != null)
        {
            if (scrolled is { Working: true }) scrolled.Drag(by);
            return;
        }
        if (by == default) return;
        if (pressed is not { LetsScroll: false } && Vector2.Distance(at, start) > DragStart && TakeOver(at - start)) return;
        if (pressed is { Working: true }) pressed.OnDrag(at, by);
    }

    public static void Release(Vector2 at)
    {
        Move(at);
        Held = false;
        var (touched, list) = (pressed, scrolled);
        (pressed, scrolled) = (null, null);
        list?.EndDrag();
        if (touched is { Working: true })
        {
            var isClick = touched.Holds(at) && Find(at) == touched;
            if (isClick) (click, renewed) = ((touched, Time.Real), null);
            touched.OnRelease(at, isClick);
        }
        Hover(Find(at));
    }

    /// <summary>
    /// To be called when the component clicked last gets another purpose or price. The player hasn't seen that yet, so clicks
    /// there are ignored for a moment.
    /// </summary>
    public static void Renew() => renewed = Time.Real;

    /// <summary>A positive number is a turn away from the user.</summary>
    public static void Wheel(float notches)
    {
        for (var node = Find(Scenes.Root, Position, orList: true)?.Node; node != null; node = node.Parent)
            if (node.Get<Scroll>() is { } list && list.Wheel(notches)) return;
    }

    /// <summary>The topmost component that takes the pointer at this position; null for none.</summary>
    public static Touchable? Find(Vector2 at) => (Touchable?)Find(Scenes.Root, at, orList: false);

    /// <summary>Ends hovering when the mouse rests. Called in each frame.</summary>
    internal static void Rest()
    {
        if (Time.Real - moved > Stillness) Hover(null);
    }

    internal static void Reset() => (pressed, hovered, scrolled, grabbed, LastPressed, click, renewed, Held, Position, moved) = (null, null, null, null, null, null, null, false, default, 0);

    /// <summary>
    /// True for the second click of a double click if another component lies there now, and for clicks soon after
    /// <see cref="Renew"/>.
    /// </summary>
    private static bool IsHasty(Touchable? found, Vector2 at)
    {
        if (click is not var (clicked, when)) return false;
        var isNear = Vector2.Distance(at, start) < DragStart;
        return (isNear && clicked != found && Time.Real - when < DoubleClick)
            || ((isNear || clicked == found) && Time.Real - renewed < Glance);
    }

    /// <param name="orList">Also finds lists, as most of what they contain can't be pressed.</param>
    private static Component? Find(Node node, Vector2 at, bool orList)
    {
        if (!node.Active || (node.Clip && !Inside(node, at))) return null;
        var order = node.DrawOrder;
        for (var i = order.Count - 1; i >= 0; i--)
            if (Find(order[i], at, orList) is { } found) return found;
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Touchable { Working: true } touchable ? touchable.Holds(at) : orList && components[i] is Scroll) return components[i];
        return null;
    }

    private static bool Inside(Node node, Vector2 world)
    {
        var point = node.FromWorld(world) + new Vector2(node.PivotX * node.width, node.PivotY * node.height);
        return point.X >= 0 && point.Y >= 0 && point.X < node.width && point.Y < node.height;
    }

    private static bool TakeOver(Vector2 by)
    {
        for (var node = grabbed?.Node; node != null; node = node.Parent)
        {
            if (node.Get<Scroll>() is not { Working: true } list || !list.WantsDrag(by)) continue;
            var touched = pressed;
            pressed = null;
            scrolled = list;
            touched?.OnRelease(Position, false);
            list.BeginDrag();
            list.Drag(by);
            return true;
        }
        return false;
    }

    private static void Hover(Touchable? over)
    {
        if (over == hovered) return;
        hovered.IfExists()?.OnHover(false);
        hovered = over;
        over?.OnHover(true);
    }
}
