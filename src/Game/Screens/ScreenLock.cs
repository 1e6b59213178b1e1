namespace Game;

/// <summary>
/// Keeps the player's taps away while a request is under way, and from where he tapped until he can have seen what has come
/// of it. So one tap buys once, for the price that was shown.
/// </summary>
public class ScreenLock : Component
{
    /// <summary>Takes all input while it is active.</summary>
    public Node? screenLocker;

    public static ScreenLock? Instance { get; private set; }

    public static void Set(bool status)
    {
        if (Instance?.screenLocker is { } locker) locker.Active = status;
        if (!status) Pointer.IgnoreHastyClicks();
    }

    protected override void OnCreate() => Instance = this;

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
