namespace Engine;

public enum Key { Enter, Escape, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab, SelectAll, Copy, Cut, Paste }

/// <summary>A component that takes typed text while it has the focus.</summary>
public interface ITextTarget
{
    void Type(string text);

    void Press(Key key, bool shift);

    void FocusChanged(bool focused);
}

public static class Keyboard
{
    private static Touchable? focus;

    /// <summary>Who gets what is typed; has to be an <see cref="ITextTarget"/> for that.</summary>
    public static Touchable? Focus
    {
        get => focus.IfExists();
        set
        {
            if (focus == value) return;
            var before = Focus;
            focus = value;
            (before as ITextTarget)?.FocusChanged(false);
            (value as ITextTarget)?.FocusChanged(true);
            FocusChanged?.Invoke(value is ITextTarget);
        }
    }

    /// <summary>Tells the window whether text is wanted.</summary>
    internal static event Action<bool>? FocusChanged;

    /// <summary>Keys that nobody with the focus took, for example Escape for "back".</summary>
    public static event Action<Key>? Unused;

    public static void Type(string text) => (Focus as ITextTarget)?.Type(text);

    public static void Press(Key key, bool shift = false)
    {
        if (Focus is ITextTarget target) target.Press(key, shift);
        else Unused?.Invoke(key);
    }
}
