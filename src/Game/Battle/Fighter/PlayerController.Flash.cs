namespace Game;

/// <summary>Lights up a fighter that is hit.</summary>
public partial class PlayerController
{
    private const float FlashSeconds = 0.1f;

    /// <summary>
    /// Real seconds from one flash to the next, at any speed of the fight: more than three in a second can cause seizures.
    /// </summary>
    private const double FlashInterval = 0.35;

    private float flash;
    private double nextFlash;

    /// <summary>Does nothing if the last flash was only just now.</summary>
    public void Flash(float strength = 1)
    {
        if (Time.Real < nextFlash)
            return;
        nextFlash = Time.Real + FlashInterval;
        flash = strength;
    }

    private void FadeFlash()
    {
        if (flash == 0)
            return;
        // The first frame shows the full light. Otherwise a slow machine, with long frames, would skip the flash.
        character.character?.Pose.Light = flash;
        flash = MathF.Max(0, flash - Time.Delta / FlashSeconds);
        if (flash == 0)
            character.character?.Pose.Light = 0;
    }
}
