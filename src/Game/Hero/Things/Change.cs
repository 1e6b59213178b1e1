using System.Globalization;

namespace Game;

/// <summary>A difference: green with a plus, red with a minus, and hidden if there is none.</summary>
public class Change : Component
{
    private float _value;

    public string unit = "";

    /// <summary>Gets the colour instead of the text, if there is one.</summary>
    public Box? pad;

    public Label? amount;

    public float value
    {
        get => _value;
        set
        {
            _value = value;
            // Compared as text, as the sum of fractions may miss 0 by a little.
            var shown = value.ToString("+0.#;-0.#;0", CultureInfo.InvariantCulture);
            Node.Active = shown != "0";
            amount?.Text = Misc.UnitText(shown, unit);
            if (pad != null)
                pad.Fill = Misc.hexToColor(value > 0 ? "#41a11c" : "#ce2200");
            else
                amount?.Color = Layouts.Color(value > 0 ? "gain" : "loss").Top;
        }
    }

    protected override void OnCreate() => amount ??= Node.FindBelow<Label>();
}
