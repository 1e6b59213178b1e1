namespace Engine;

/// <summary>A switch, which shows one node while it is on and another one while it is off.</summary>
public sealed class Toggle : Button
{
    private bool isOn;

    /// <summary>Raised when the user clicks and when code sets <see cref="IsOn"/>.</summary>
    public Signal<bool> Changed { get; } = new();

    public Node? OnMark { get; set; }

    public Node? OffMark { get; set; }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            SetSilently(value);
            Changed.Invoke(value);
        }
    }

    /// <summary>Sets the value without raising <see cref="Changed"/>.</summary>
    public void SetSilently(bool on)
    {
        isOn = on;
        UpdateMarks();
    }

    protected override void OnCreate() => UpdateMarks();

    protected override void OnClick()
    {
        IsOn = !isOn;
        base.OnClick();
    }

    private void UpdateMarks()
    {
        if (OnMark != null)
            OnMark.Active = isOn;
        if (OffMark != null)
            OffMark.Active = !isOn;
    }
}
