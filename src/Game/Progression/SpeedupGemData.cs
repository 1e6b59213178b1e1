namespace Game.Progression;

public class SpeedupGemData
{
    public int ruby = -1;
    public int timeleft;

    /// <summary>The server answers a speed-up that worked with one second left.</summary>
    public bool isDone => timeleft == 1;
}
