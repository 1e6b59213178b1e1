namespace Game;

/// <summary>What makes a blow felt, all in the frame in which it lands.</summary>
public partial class BattleInteractive
{
    /// <summary>So soon whoever is struck shows how it hurts.</summary>
    private const float RecoilSeconds = 0.06f;

    private void ShowImpact(BattleStep step, bool dodged, bool blocked, bool crit)
    {
        if (dodged) return;
        var last = step.finalHit;
        // Both stop for a moment; the harder the blow the longer.
        var stop = last ? 0.24f : crit ? 0.13f : blocked ? 0.05f : 0.07f;
        player.Freeze(stop);
        target.Freeze(stop, RecoilSeconds);
        if (blocked)
        {
            Shake("Block");
            return;
        }
        target.Flash(last || crit ? 1 : 0.7f);
        Shake(last ? "KnockOut" : crit ? "Crit" : "Hit");
        if (crit || last) SoundManager.Instance?.Play($"Crit_{MiscChance.Random.Next(3)}");
    }
}
