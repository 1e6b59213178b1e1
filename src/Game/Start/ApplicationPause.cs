namespace Game;

/// <summary>Starts the game anew after a long absence, so that configuration, login and profile are fresh.</summary>
public class ApplicationPause : DontDestroyMono<ApplicationPause>
{
    /// <summary>Unix seconds when the player left, or the game began.</summary>
    private long startTime;

    private long lastFrame;

    internal static TimeProvider Clock { get; set; } = TimeProvider.System;

    private static long Now => Clock.GetUtcNow().ToUnixTimeSeconds();

    public void Initialization() => startTime = lastFrame = Now;

    /// <summary>Ends everything but what is kept on the device, and begins again with the loader.</summary>
    public static void GameReset()
    {
        MainController.fistOpenPopup = PopupType.NONE;
        // A battle may have slowed the clock down or stopped it.
        Time.Scale = 1;
        DestroyAll();
        _ = Scenes.Load("LoaderScene");
    }

    protected override void OnPause(bool paused)
    {
        if (paused) startTime = Now;
        else CheckAbsence(startTime);
    }

    /// <summary>A machine that sleeps tells nobody: there just are no frames for a while.</summary>
    protected override void OnUpdate()
    {
        var last = lastFrame;
        lastFrame = Now;
        CheckAbsence(last);
    }

    private static void CheckAbsence(long since)
    {
        if (Now - since > Const.APP_RELOAD_PAUSE_TIMEOUT) GameReset();
    }
}
