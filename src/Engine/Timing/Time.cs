namespace Engine;

/// <summary>The game's clocks. <see cref="GameLoop"/> advances them once a frame.</summary>
public static class Time
{
    /// <summary>In seconds.</summary>
    public const double FixedStep = 0.02;

    /// <summary>Real seconds since the program started. A restart of the game inside the program doesn't reset it.</summary>
    public static double Real { get; internal set; }

    /// <summary>Game seconds: real seconds multiplied by <see cref="Scale"/>. Doesn't change within a fixed step.</summary>
    public static double Now { get; internal set; }

    /// <summary>Speed of the game's clock: 0 stops it, 1 is normal, 3 is three times as fast.</summary>
    public static double Scale { get; set; } = 1;

    /// <summary>Game seconds of the current frame or fixed step.</summary>
    public static float Delta { get; internal set; }

    /// <summary>Real seconds by which animations advance in this frame, limited after a long frame.</summary>
    public static float RealDelta { get; internal set; }

    public static int Frame { get; internal set; }

    internal static int FixedSteps { get; set; }

    internal static bool InFixedStep { get; set; }

    /// <summary>Progress from the last fixed step to the next one, from 0 to 1. During a fixed step it is 1.</summary>
    internal static float StepProgress { get; set; }

    internal static void Reset()
    {
        Real = Now = 0;
        Scale = 1;
        Delta = RealDelta = StepProgress = 0;
        Frame = FixedSteps = 0;
    }
}
