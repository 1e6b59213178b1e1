namespace Game.Tests;

/// <summary>A clock for timers that only <see cref="Pass"/> moves on.</summary>
public sealed class TestClock : TimeProvider
{
    private readonly List<Alarm> alarms = [];
    private TimeSpan now;

    public void Pass(double seconds)
    {
        now += TimeSpan.FromSeconds(seconds);
        List<Alarm> due;
        lock (alarms)
            due = alarms.FindAll(alarm => alarm.Due <= now);
        foreach (var alarm in due)
            alarm.Ring();
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var alarm = new Alarm(this, () => callback(state));
        alarm.Change(dueTime, period);
        lock (alarms)
            alarms.Add(alarm);
        return alarm;
    }

    private sealed class Alarm(TestClock clock, Action ring) : ITimer
    {
        public TimeSpan Due { get; private set; }

        public void Ring()
        {
            Due = TimeSpan.MaxValue;
            ring();
        }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            Due = dueTime == Timeout.InfiniteTimeSpan ? TimeSpan.MaxValue : clock.now + dueTime;
            return true;
        }

        public void Dispose() => Due = TimeSpan.MaxValue;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
