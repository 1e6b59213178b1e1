namespace Game;

/// <summary>By how many percent the hero would fight better or worse. Without a difference it is away.</summary>
public class GainPad : Component
{
    private int _gain;

    public Box? background;
    public Label gainText = null!;

    public int gain
    {
        get => _gain;
        set
        {
            _gain = value;
            Node.Active = value != 0;
            gainText.Text = value > 0 ? $"+{value}%" : $"−{-value}%";
            if (background != null) background.Fill = Layouts.Color(value > 0 ? "green" : "red");
            else gainText.Color = Layouts.Color(value > 0 ? "gain" : "red").Top;
        }
    }
}
