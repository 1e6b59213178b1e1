using System.Globalization;

namespace Game;

/// <summary>By how much something would change: green with a plus, red with a minus, and away where it stays as it is.</summary>
public class Change : Component
{
    public string unit = "";

    public void Show(float difference)
    {
        var amount = MathF.Round(MathF.Abs(difference), 1);
        Node.Active = amount != 0;
        if (Node.Below<Label>() is not { } label) return;
        label.Text = (difference > 0 ? "+" : "−") + amount.ToString(CultureInfo.InvariantCulture) + unit;
        label.Color = Layouts.Color(difference > 0 ? "gain" : "loss").Top;
    }
}
