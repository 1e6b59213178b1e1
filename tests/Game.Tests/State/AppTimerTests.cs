using Engine;

namespace Game.Tests;

public class AppTimerTests : EngineTest
{
    private readonly AppTimer timer;
    private int runs;

    public AppTimerTests() => timer = new Node("timer", Root).Add<AppTimer>();

    [Fact]
    public void The_action_runs_first_after_one_interval_and_then_again_and_again()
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
    public void A_hidden_timer_waits_and_a_new_interval_begins_anew()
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
    public void What_became_due_while_the_window_was_hidden_runs_once_on_return()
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
