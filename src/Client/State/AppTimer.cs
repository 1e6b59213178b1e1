namespace Client;

/// <summary>
/// Runs an action at regular intervals while its node is shown, first after one interval. If it became due while the window was
/// hidden, it runs once when the window is shown.
/// </summary>
public class AppTimer : Component
{
    private readonly Signal action = new();
    private Steps? timer;
    private double lastActionTime;

    public bool isStarted { get; private set; }

    /// <summary>Seconds. Setting it restarts the timer.</summary>
    public float interval
    {
        get;
        set
        {
            field = value;
            timerStart();
        }
    } = 1;

    public void timerStart(float newInterval, Action newAction)
    {
        setAction(newAction);
        interval = newInterval;
    }

    public void timerStart()
    {
        timer?.Stop();
        isStarted = true;
        if (IsWorking)
            timer = Run(Tick);
    }

    public void setAction(Action newAction) => action.ReplaceAll(newAction);

    public void timerStop()
    {
        timer?.Stop();
        isStarted = false;
    }

    protected override void OnEnable()
    {
        if (isStarted)
            timerStart();
    }

    protected override void OnPause(bool paused)
    {
        if (paused || !isStarted || Math.Round(Time.Real - lastActionTime) < interval)
            return;
        Act();
        if (isStarted)
            timerStart();
    }

    private async Task Tick(Steps steps)
    {
        while (true)
        {
            await steps.Seconds(interval);
            Act();
        }
    }

    private void Act()
    {
        lastActionTime = Time.Real;
        action.Invoke();
    }
}
