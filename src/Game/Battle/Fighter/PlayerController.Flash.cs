namespace Game;

/// <summary>Lights up a fighter that is hit.</summary>
public partial class PlayerController
{
    private const float FlashSeconds = 0.1f;

    private float flash;

    public void Flash(float strength = 1) => flash = strength;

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
