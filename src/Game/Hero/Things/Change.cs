using System.Globalization;

namespace Game;

/// <summary>By how much something changes: green with a plus, red with a minus, and away where it stays as it is.</summary>
public class Change : Component
{
    private float _value;

    public string unit = "";

    /// <summary>Takes the colour; without it the text does.</summary>
    public Box? pad;

    public Label? amount;

    public float value
    {
        get => _value;
        set
        {
            _value = value;
            // A difference that isn't to be read is none: sums of parts of a percent are never quite exact.
            var shown = value.ToString("+0.#;-0.#;0", CultureInfo.InvariantCulture);
            Node.Active = shown != "0";
            amount?.Text = Misc.unitText(shown, unit);
            if (pad != null) pad.Fill = Misc.hexToColor(value > 0 ? "#41a11c" : "#ce2200");
            else amount?.Color = Layouts.Color(value > 0 ? "gain" : "loss").Top;
        }
    }

    protected override void OnCreate() => amount ??= Node.Below<Label>();
}
