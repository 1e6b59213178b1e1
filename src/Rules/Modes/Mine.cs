namespace Rules;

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

public class MineBattleJoinData
{
    public string state = "";
    public int timeleft;
    public string bonus = "";
    public EnergyData? energy;
}

/// <summary>Answer to collecting the award: the game adds all but gems by itself.</summary>
public class MineCollectAwardData
{
    /// <summary>"init" if there was something to collect.</summary>
    public string state = "";

    public int timeleft;

    /// <summary>The key that was used up.</summary>
    public string attached_key = "";

    public List<CollectedAwardsItem> rewards = [];
}

/// <summary>What every finished mine battle brings.</summary>
public class MineFinAwards
{
    public int coins;
    public int ruby;
    public int gorvinium;
    public int crystals;
    public int dust;
    public int tokens;
    public int tal_pts;
}

/// <summary>One of the awards that mine battles fill up in turn.</summary>
public class MineRotationAward
{
    public int idx;
    public int limit;
    public string type = "";
    public string value = "";
}

/// <summary>A bonus dropped in the mine: how long it lasts and how strong it is.</summary>
public class SettingsMineBonus
{
    public string key = "";
    public float time;
    public float value;
}

/// <summary>Where a bot of the mine stands beside its line.</summary>
public class SettingsOffsetData
{
    public float x;
    public float y;
}
