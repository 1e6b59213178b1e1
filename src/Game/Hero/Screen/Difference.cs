using System.Globalization;

namespace Game;

/// <summary>Tells by how much a figure would rise or has risen, in green, or fall, in red. Of no difference nothing is seen.</summary>
public class Difference : Component
{
    private float _value;

    public Box background = null!;
    public Label amount = null!;

    public float value
    {
        get => _value;
        set
        {
            _value = value;
            // A difference that isn't to be read is none: sums of parts of a percent are never quite exact.
            var shown = value.ToString("+0.#;-0.#;0", CultureInfo.InvariantCulture);
            Node.Active = shown != "0";
            if (!Node.Active) return;
            amount.Text = shown;
            background.Fill = Misc.hexToColor(value > 0 ? "#41a11c" : "#ce2200");
        }
    }

    protected override void OnCreate() => value = _value;
}
