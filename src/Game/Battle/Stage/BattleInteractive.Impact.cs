namespace Game;

/// <summary>The impact of a hit: both fighters freeze, the target flashes, and the camera shakes.</summary>
public partial class BattleInteractive
{
    /// <summary>Seconds that the target moves before it freezes.</summary>
    private const float RecoilSeconds = 0.06f;

    private void ShowImpact(BattleStep step, bool dodged, bool blocked, bool crit)
    {
        if (dodged)
            return;
        var last = step.finalHit;
        // Both freeze for a moment, the longer the harder the hit.
        var freezeSeconds = last ? 0.24f : crit ? 0.13f : blocked ? 0.05f : 0.07f;
        player.Freeze(freezeSeconds);
        target.Freeze(freezeSeconds, RecoilSeconds);
        if (blocked)
        {
            Shake("Block");
            return;
        }
        target.Flash(last || crit ? 1 : 0.7f);
        Shake(last ? "KnockOut" : crit ? "Crit" : "Hit");
        if (crit || last)
            SoundManager.Instance?.Play($"Crit_{MiscChance.Random.Next(3)}");
    }
}
