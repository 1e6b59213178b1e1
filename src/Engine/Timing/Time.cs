namespace Engine;

/// <summary>
/// The clocks. Nothing here moves by itself: <see cref="GameLoop"/> advances them once a frame, tests by hand.
/// </summary>
public static class Time
{
    /// <summary>The length of a fixed step in seconds.</summary>
    public const double FixedStep = 0.02;

    /// <summary>Real seconds since the program started; a restart inside the program does not reset it.</summary>
    public static double Real { get; internal set; }

    /// <summary>Game seconds: real time multiplied by <see cref="Scale"/>. Stands still within a fixed step.</summary>
    public static double Now { get; internal set; }

    /// <summary>0 stops the game's clock, 1 is normal, 3 is three times as fast.</summary>
    public static double Scale { get; set; } = 1;

    /// <summary>Game seconds that the current frame or fixed step takes.</summary>
    public static float Delta { get; internal set; }

    /// <summary>Real seconds that movements go on by in this frame; fewer after a hitch.</summary>
    public static float RealDelta { get; internal set; }

    public static int Frame { get; internal set; }

    internal static int FixedSteps { get; set; }

    internal static bool InFixedStep { get; set; }

    /// <summary>How much of the way from the last fixed step to the next one has passed; all of it within a step.</summary>
    internal static float StepShare { get; set; }
}
