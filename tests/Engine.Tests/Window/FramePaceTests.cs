namespace Engine.Tests.Window;

public class FramePaceTests
{
    private const double Fast = 900, Slow = 40;

    [Fact]
    public void Only_what_nobody_touches_and_nothing_moves_fast_in_gets_half_the_frames()
    {
        var pace = new FramePace();
        Assert.Equal(60, Frames());
        Pass(3, Slow);
        Assert.Equal(30, Frames());

        // Shorter than a blink.
        Pass(0.1, Fast);
        Assert.Equal(30, Frames());
        Pass(0.3, Fast);
        Assert.Equal(60, Frames());
        Pass(90, Fast);
        Assert.Equal(30, Frames());
        pace.Wake();
        Pass(3, Fast);
        Assert.Equal(60, Frames());
        Pass(1, Slow);
        Assert.Equal(30, Frames());

        pace.Wake();
        Assert.Equal(60, Frames());
        pace.IsInFront = false;
        Assert.Equal(30, Frames());

        double Frames() => Math.Round(1 / pace.Seconds);

        void Pass(double seconds, double speed)
        {
            for (; seconds > 0; seconds -= pace.Seconds) pace.Note(speed, pace.Seconds);
        }
    }
}
