namespace Game.Ui;

/// <summary>What a <see cref="ResourcesPanel"/> shows that isn't in the wallet.</summary>
public class ResourcesData
{
    public int tal_pts;

    /// <summary>Seconds of the countdown.</summary>
    public int exp_time;

    public Action? timerAction;
}
