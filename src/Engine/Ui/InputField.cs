using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>One line of text to type into. A filter sees each character and returns it, another one, or '\0' to refuse it.</summary>
public sealed class InputField : Touchable
{
    private static readonly SKPaint Paint = new();

    private int caret;
    private int anchor;
    private double blinkStart;

    /// <summary>Shows the text; must be set.</summary>
    public Label Label { get; set; } = null!;

    /// <summary>Seen while the field is empty.</summary>
    public Node? Hint { get; set; }

    /// <summary>The most characters it takes; 0 = any number.</summary>
    public int Limit { get; set; }

    /// <summary>Gets the text so far, the place and the new character.</summary>
    public Func<string, int, char, char>? Filter { get; set; }

    public Signal<string> Changed { get; } = new();

    /// <summary>Raised by Enter, which ends the typing.</summary>
    public Signal<string> Submitted { get; } = new();

    public string Text
    {
        get => Label.Text;
        set
        {
            Label.Text = value;
            caret = anchor = value.Length;
            ShowHint();
        }
    }

    public void TakeFocus() => Keyboard.Focus = this;

    internal void Type(string text)
    {
        Replace("");
        var result = new StringBuilder(Text);
        foreach (var typed in text)
        {
            if (char.IsControl(typed) || (Limit > 0 && result.Length >= Limit)) continue;
            var character = Filter?.Invoke(result.ToString(), caret, typed) ?? typed;
            if (character == '\0') continue;
            result.Insert(caret++, character);
        }
        // Half a pair is no character.
        if (caret > 0 && char.IsHighSurrogate(result[caret - 1])) result.Remove(--caret, 1);
        Set(result.ToString(), caret);
    }

    internal void Press(Key key, bool shift)
    {
        blinkStart = Time.Real;
        switch (key)
        {
            case Key.Backspace when anchor == caret && caret > 0:
                Select(Step(-1), caret);
                Replace("");
                break;
            case Key.Delete when anchor == caret && caret < Text.Length:
                Select(caret, Step(1));
                Replace("");
                break;
            case Key.Backspace or Key.Delete:
                Replace("");
                break;
            case Key.Left or Key.Right:
                Move(Step(key == Key.Left ? -1 : 1), shift);
                break;
            case Key.Home or Key.Up:
                Move(0, shift);
                break;
            case Key.End or Key.Down:
                Move(Text.Length, shift);
                break;
            case Key.SelectAll:
                Select(0, Text.Length);
                break;
            case Key.Copy or Key.Cut when anchor != caret:
                Device.Clipboard = Text[Math.Min(anchor, caret)..Math.Max(anchor, caret)];
                if (key == Key.Cut) Replace("");
                break;
            case Key.Paste:
                Type(Device.Clipboard);
                break;
            case Key.Enter:
                Keyboard.Focus = null;
                Submitted.Invoke(Text);
                break;
            case Key.Escape or Key.Tab:
                Keyboard.Focus = null;
                break;
        }
    }

    internal void FocusChanged()
    {
        blinkStart = Time.Real;
        ShowHint();
    }

    protected override void OnCreate() => ShowHint();

    protected override void OnDisable()
    {
        if (Keyboard.Focus == this) Keyboard.Focus = null;
    }

    protected internal override bool LetsScroll => Keyboard.Focus != this;

    protected internal override void OnPress(Vector2 at)
    {
        if (Keyboard.Focus != this) return;
        Move(IndexAt(at), false);
    }

    protected internal override void OnDrag(Vector2 at, Vector2 by)
    {
        if (Keyboard.Focus == this) Move(IndexAt(at), true);
    }

    protected internal override void OnRelease(Vector2 at, bool inside)
    {
        if (!inside || Keyboard.Focus == this) return;
        TakeFocus();
        Move(IndexAt(at), false);
    }

    /// <summary>Selection and caret.</summary>
    protected internal override void OnDraw(Painter painter)
    {
        if (Keyboard.Focus != this) return;
        var text = Label.Node;
        var left = text.FromWorld(Node.WorldPosition).X;
        float At(int index) => Label.Layout.CaretX(index) - text.PivotX * text.width - left;
        var height = Label.Layout.FontSize * 1.2f;
        painter.Begin(0, height / 2);
        if (anchor != caret)
        {
            Paint.Color = new SKColor(0x6C, 0x86, 0xC9, Painter.Byte(painter.Opacity * 0.6f));
            painter.Canvas.DrawRect(new SKRect(At(Math.Min(anchor, caret)), 0, At(Math.Max(anchor, caret)), height), Paint);
        }
        if ((Time.Real - blinkStart) % 1 > 0.5) return;
        Paint.Color = Label.Color.WithAlpha(Painter.Byte(painter.Opacity));
        painter.Canvas.DrawRect(SKRect.Create(At(caret) - 1, 0, 2.5f, height), Paint);
    }

    private int IndexAt(Vector2 world) =>
        Label.Layout.IndexAt(Label.Node.FromWorld(world).X + Label.Node.PivotX * Label.Node.Width);

    /// <summary>The next place for the caret: never inside a pair.</summary>
    private int Step(int by)
    {
        var next = Math.Clamp(caret + by, 0, Text.Length);
        return next > 0 && next < Text.Length && char.IsLowSurrogate(Text[next]) ? next + by : next;
    }

    private void Move(int to, bool select)
    {
        blinkStart = Time.Real;
        caret = to;
        if (!select) anchor = to;
    }

    private void Select(int from, int to) => (anchor, caret) = (from, to);

    /// <summary>Puts a text in place of the selection.</summary>
    private void Replace(string text)
    {
        if (anchor == caret && text.Length == 0) return;
        var start = Math.Min(anchor, caret);
        Set(Text.Remove(start, Math.Abs(anchor - caret)).Insert(start, text), start + text.Length);
    }

    private void Set(string text, int place)
    {
        var changed = text != Text;
        Label.Text = text;
        caret = anchor = place;
        ShowHint();
        if (changed) Changed.Invoke(text);
    }

    private void ShowHint()
    {
        if (Hint != null) Hint.Active = Text.Length == 0 && Keyboard.Focus != this;
    }
}
