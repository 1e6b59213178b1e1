namespace Game;

/// <summary>Restarts the game after a long absence, so that configuration, login and profile are up to date.</summary>
public class ApplicationPause : DontDestroyMono<ApplicationPause>
{
    /// <summary>Unix time in seconds when the window was hidden, or the game started.</summary>
    private long startTime;

    /// <summary>Unix time in seconds of the last frame.</summary>
    private long lastFrame;

    internal static TimeProvider Clock { get; set; } = TimeProvider.System;

    private static long Now => Clock.GetUtcNow().ToUnixTimeSeconds();

    public void Initialization() => startTime = lastFrame = Now;

    /// <summary>Destroys everything except the data on the device, and starts again with the loader scene.</summary>
    public static void GameReset()
    {
        MainController.fistOpenPopup = PopupType.NONE;
        // A battle may have slowed or stopped the game's clock.
        Time.Scale = 1;
        DestroyAll();
        _ = Scenes.Load("LoaderScene");
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            startTime = Now;
        else
            CheckAbsence(startTime);
    }

    /// <summary>When the machine sleeps, no pause is reported, but there are no frames for a while.</summary>
    protected override void OnUpdate()
    {
        var last = lastFrame;
        lastFrame = Now;
        CheckAbsence(last);
    }

    private static void CheckAbsence(long since)
    {
        if (Now - since > Const.APP_RELOAD_PAUSE_TIMEOUT)
            GameReset();
    }
}
