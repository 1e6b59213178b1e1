using Engine;

namespace Game.Tests;

public class AppTimerTests : EngineTest
{
    private readonly AppTimer timer;
    private int runs;

    public AppTimerTests() => timer = new Node("timer", Root).Add<AppTimer>();

    [Fact]
    public void The_action_runs_after_each_interval_until_the_timer_is_stopped()
    {
        timer.timerStart(3, () => runs++);
        Pass(2);
        Assert.Equal(0, runs);
        Pass(8);
        Assert.Equal(3, runs);

        timer.timerStop();
        Pass(5);
        Assert.Equal(3, runs);
    }

    [Fact]
    public void Showing_a_timer_and_setting_its_interval_restart_it()
    {
        timer.Node.Active = false;
        timer.timerStart(3, () => runs++);
        Pass(5);
        timer.Node.Active = true;
        Pass(2);
        Assert.Equal(0, runs);
        timer.interval = 4;
        Pass(3);
        Assert.Equal(0, runs);
        Pass(2);
        Assert.Equal(1, runs);
    }

    [Fact]
    public void An_action_that_became_due_while_the_window_was_hidden_runs_once_on_return()
    {
        timer.timerStart(60, () => runs++);
        Pass(61);
        Assert.Equal(1, runs);
        Pass(10);
        GameLoop.Pause(false);
        Assert.Equal(1, runs);
        GameLoop.Pause(true);
        Frames(1, 50);
        GameLoop.Pause(false);
        Assert.Equal(2, runs);
        Pass(58);
        Assert.Equal(2, runs);
    }

    private static void Pass(int seconds) => Frames(seconds * 5, 0.2);
}
