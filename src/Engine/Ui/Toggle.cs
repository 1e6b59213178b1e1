namespace Engine;

/// <summary>A switch: shows one node while it is on and another while it is off.</summary>
public sealed class Toggle : Button
{
    private bool isOn;

    /// <summary>Raised when the user, or code through <see cref="IsOn"/>, changes the value.</summary>
    public Signal<bool> Changed { get; } = new();

    public Node? OnMark { get; set; }

    public Node? OffMark { get; set; }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            Show(value);
            Changed.Invoke(value);
        }
    }

    /// <summary>Sets the value without telling anybody.</summary>
    public void Show(bool on)
    {
        isOn = on;
        Mark();
    }

    protected override void OnCreate() => Mark();

    protected override void OnClick()
    {
        IsOn = !isOn;
        base.OnClick();
    }

    private void Mark()
    {
        if (OnMark != null) OnMark.Active = isOn;
        if (OffMark != null) OffMark.Active = !isOn;
    }
}
