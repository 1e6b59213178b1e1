namespace Game;

/// <summary>Keeps the player's taps away while a request or an advertisement is under way.</summary>
public class ScreenLock : Component
{
    /// <summary>Takes all input while it is active.</summary>
    public Node? screenLocker;

    public static ScreenLock? Instance { get; private set; }

    public static void Set(bool status)
    {
        if (Instance?.screenLocker is { } locker) locker.Active = status;
    }

    protected override void OnCreate() => Instance = this;

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
