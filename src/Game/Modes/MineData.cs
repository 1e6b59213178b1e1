using Game.Hero;

namespace Game.Modes;

/// <summary>The mine's state: "init", then "play" while its battle runs, then "fin" until the award is taken.</summary>
public class MineData
{
    public string state = "";

    /// <summary>Seconds of battle left, counted from <see cref="exp_start"/>.</summary>
    public int timeleft;

    public int progress;

    /// <summary>The count after the last battle: 0 when the award was reached, -1 for none.</summary>
    public int new_progress = -1;

    public int award_idx;
    public int new_award_idx = -1;
    public string attached_key = "";

    /// <summary>The battle's bonuses: kinds, each with an optional ":value", joined by commas.</summary>
    public string bonus = "";

    public int bon_coins;
    public int bon_dust;
    public int bon_tokens;
    public MineKeysData? keys;
    public List<CollectedAwardsItem> rewards = [];
    public int exp_start;
}
