namespace Engine;

public static class Keyboard
{
    private static InputField? focus;

    /// <summary>Who gets what is typed.</summary>
    public static InputField? Focus
    {
        get => focus.IfExists();
        set
        {
            if (focus == value) return;
            var before = Focus;
            focus = value;
            before?.FocusChanged();
            value?.FocusChanged();
            FocusChanged?.Invoke(value != null);
        }
    }

    /// <summary>Tells the window whether text is wanted.</summary>
    internal static event Action<bool>? FocusChanged;

    /// <summary>Keys pressed while nobody has the focus, for example Escape for "back".</summary>
    public static event Action<Key>? Unused;

    public static void Type(string text) => Focus?.Type(text);

    public static void Press(Key key, bool shift = false)
    {
        if (Focus is { } field) field.Press(key, shift);
        else Unused?.Invoke(key);
    }
}
