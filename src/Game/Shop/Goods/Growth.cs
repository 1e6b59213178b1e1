using System.Globalization;

namespace Game;

/// <summary>A value as it is and as it would be: "120 > 180, +50%".</summary>
public class Growth : Component
{
    public Label before = null!;
    public Label after = null!;

    /// <summary>In percent; not there where nothing was before.</summary>
    public Change? gain;

    public void Show(float old, float future, string unit = "")
    {
        before.Text = Misc.unitText(Write(old), unit);
        after.Text = Misc.unitText(Write(future), unit);
        gain?.value = Percent(old, future);
    }

    /// <summary>A whole number; 0 if there was nothing before.</summary>
    public static float Percent(float old, float future) => old > 0 ? MathF.Round((future - old) * 100 / old, MidpointRounding.AwayFromZero) : 0;

    private static string Write(float value) =>
        value == MathF.Floor(value) ? Misc.amountText((int)value) : value.ToString("0.##", CultureInfo.InvariantCulture);
}
