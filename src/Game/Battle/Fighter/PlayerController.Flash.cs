namespace Game;

/// <summary>Who is struck lights up for a moment.</summary>
public partial class PlayerController
{
    private const float FlashSeconds = 0.1f;

    private float flash;

    public void Flash(float strength = 1) => flash = strength;

    private void FadeFlash()
    {
        if (flash == 0) return;
        // A frame of full light first, or a fast machine alone would show it.
        character.character?.Pose.Light = flash;
        flash = MathF.Max(0, flash - Time.Delta / FlashSeconds);
        if (flash == 0) character.character?.Pose.Light = 0;
    }
}
