namespace Game;

/// <summary>
/// Something that takes the smith hours: how long still, what it costs to have it at once, and the button that fetches it
/// when it is done. Its time goes on while nobody looks.
/// </summary>
public class JobPanel : Component
{
    private WorkshopCreateData job = new();
    private Countdown countdown;
    private int hours;

    /// <summary>What is seen while it is under way.</summary>
    public List<Node> running = [];

    /// <summary>What is seen when it is done.</summary>
    public List<Node> finished = [];

    public TimerItem timerItem = null!;
    public Node progress = null!;
    public PriceButton buttonFaster = null!;

    /// <summary>Hears that the time is over.</summary>
    public Action? onDone { get; set; }

    public JobState state => job.state == "idle" ? JobState.Idle : left > 0 ? JobState.Running : JobState.Done;

    /// <summary>In ruby, at this moment.</summary>
    public int speedupPrice => Misc.getSpeedupPrice(left);

    /// <summary>Only a job "inprogress" goes on by itself.</summary>
    private int left => Math.Max(0, job.state == "inprogress" ? countdown.Left : countdown.Seconds);

    /// <summary>The time left has just come from the server.</summary>
    /// <param name="hours">What such a job takes in all.</param>
    public void Begin(WorkshopCreateData begun, int hours)
    {
        (job, this.hours, countdown) = (begun, hours, Countdown.FromNow(begun.timeleft));
        Redraw();
    }

    public void Redraw()
    {
        var isRunning = state == JobState.Running;
        foreach (var part in running) part.Active = isRunning;
        foreach (var part in finished) part.Active = state == JobState.Done;
        if (!isRunning) return;
        ShowLeft(left);
        if (job.state != "inprogress") return;
        timerItem.timerAction = ShowLeft;
        timerItem.updateTime(left, () =>
        {
            Redraw();
            onDone?.Invoke();
        });
    }

    private void ShowLeft(int seconds)
    {
        buttonFaster.setPrice("ruby", Misc.getSpeedupPrice(seconds));
        Misc.setFill(progress, hours > 0 ? 1 - seconds / (hours * 3600f) : 0);
    }
}
