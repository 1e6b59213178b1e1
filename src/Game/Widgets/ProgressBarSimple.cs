namespace Game;

/// <summary>
/// A progress bar that scales a node, or reveals part of an image. With <see cref="hideOnZerro"/> it is hidden at 0.
/// </summary>
public class ProgressBarSimple : Component
{
    /// <summary>The node that is scaled, from its pivot.</summary>
    public Node? progressBar;

    public Image? progressBarImage;
    public bool isHorizontal = true;
    public bool hideOnZerro = true;

    private float _value = 1;
    private float _maxValue = 1;

    public float value
    {
        get => _value;
        set
        {
            _value = value;
            Show();
        }
    }

    public float maxValue
    {
        get => _maxValue;
        set
        {
            _maxValue = value;
            Show();
        }
    }

    /// <summary>Width of the fill, or its height if the bar is vertical, in units of the screen's layout.</summary>
    public float progressBarSize => progressBar == null ? 0 : isHorizontal ? progressBar.Width : progressBar.Height;

    private void Show()
    {
        var fill = _maxValue > 0 ? MathF.Min(_value / _maxValue, 1) : 1;
        if (isHorizontal)
            progressBar?.ScaleX = fill;
        else
            progressBar?.ScaleY = fill;
        progressBarImage?.FillAmount = fill;
        if (hideOnZerro)
            Node.Active = _value > 0;
    }
}
