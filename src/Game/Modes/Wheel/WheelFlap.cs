namespace Game;

/// <summary>The tongue over the wheel. Each peg bends it, slips past with a tick, and lets it swing back.</summary>
public class WheelFlap : Component
{
    /// <summary>Degrees of the wheel for which a peg touches the tongue.</summary>
    private const float Touch = 9;

    private const float MostBent = 38;
    private const float Stiffness = 900;
    private const float Damping = 14;

    /// <summary>Faster than this nobody hears single ticks.</summary>
    private const double ShortestTick = 0.045;

    public string soundOnTick = "Wheel_tick";

    private float angle;
    private float speed;
    private float bent;
    private float last;
    private double nextTick;

    /// <summary>The wheel has turned. A peg stands in the middle between two sectors.</summary>
    public void Follow(float turn, float sector)
    {
        // How far the next peg, which comes from the left, still has to go; below 0 it has just passed.
        var way = turn / sector + 0.5f;
        var left = (way - MathF.Floor(way)) * sector;
        var passed = MathF.Floor(way) < MathF.Floor(last / sector + 0.5f);
        last = turn;
        if (passed && Time.Real >= nextTick)
        {
            nextTick = Time.Real + ShortestTick;
            SoundManager.Instance?.Play(soundOnTick);
        }
        bent = left < Touch ? MostBent * (1 - left / Touch) : passed ? MostBent : 0;
    }

    protected override void OnUpdate()
    {
        if (bent == 0 && speed == 0 && angle == 0) return;
        if (bent > 0 && bent >= angle)
        {
            (angle, speed) = (bent, 0);
        }
        else
        {
            var time = MathF.Min(Time.RealDelta, 0.02f);
            speed += (-Stiffness * angle - Damping * speed) * time;
            angle += speed * time;
            if (MathF.Abs(angle) < 0.5f && MathF.Abs(speed) < 10) (angle, speed) = (0, 0);
        }
        Node.Rotation = angle;
        // Who doesn't touch a peg any more isn't told.
        bent = 0;
    }
}
