namespace Client;

/// <summary>Restarts the game after a long absence, so that configuration, login and profile are up to date.</summary>
public class ApplicationPause : DontDestroyMono<ApplicationPause>
{
    /// <summary>Unix time in seconds when the window was hidden, or the game started.</summary>
    private long startTime;

    /// <summary><see cref="Time.Real"/> of the last frame. It doesn't change with the system's date.</summary>
    private double lastFrame;

    internal static TimeProvider Clock { get; set; } = TimeProvider.System;

    private static long Now => Clock.GetUtcNow().ToUnixTimeSeconds();

    public void Initialization() => (startTime, lastFrame) = (Now, Time.Real);

    /// <summary>Destroys everything except the data on the device, and starts again with the loader scene.</summary>
    public static void GameReset()
    {
        // A battle may have slowed or stopped the game's clock.
        Time.Scale = 1;
        // What has waited for midnight during a long sleep goes on in this frame. The answers to its requests would be lost.
        NetworkController.Instance?.Destroy();
        DestroyAll();
        _ = Scenes.Load("LoaderScene");
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            startTime = Now;
        else
            CheckAbsence(Now - startTime);
    }

    /// <summary>When the machine sleeps, no pause is reported, but there are no frames for a while.</summary>
    protected override void OnUpdate()
    {
        var passed = Time.Real - lastFrame;
        lastFrame = Time.Real;
        CheckAbsence(passed);
    }

    private static void CheckAbsence(double seconds)
    {
        if (seconds > Const.APP_RELOAD_PAUSE_TIMEOUT)
            GameReset();
    }
}
