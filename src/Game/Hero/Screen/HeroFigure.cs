namespace Game;

/// <summary>The hero's attack or his health. It counts up or down to what has become of it.</summary>
public class HeroFigure : Component
{
    public ValueAnimator number = null!;
    public Change difference = null!;

    private int shown;

    /// <param name="isChange">The figure is another one now, and the player is told by how much.</param>
    public void Show(int value, bool isChange)
    {
        if (value != shown) Log.Info($"{Node.Name} {value}");
        difference.value = isChange ? value - shown : 0;
        shown = value;
        number.setValue(value, isChange);
    }
}
