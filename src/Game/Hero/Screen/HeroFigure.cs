namespace Game;

/// <summary>The hero's attack or health, which counts up or down to a new value.</summary>
public class HeroFigure : Component
{
    public ValueAnimator number = null!;
    public Change difference = null!;

    private int shown;

    /// <param name="isChange">True to show the difference to the last value.</param>
    public void Show(int value, bool isChange)
    {
        if (value != shown)
            Log.Info($"{Node.Name} {value}");
        difference.value = isChange ? value - shown : 0;
        shown = value;
        number.setValue(value, isChange);
    }
}
