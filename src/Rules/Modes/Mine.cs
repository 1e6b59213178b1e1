namespace Rules;

/// <summary>State of the mine: "init", "play" during a battle, "fin" until its reward is collected.</summary>
public class MineData
{
    public string state = "";

    /// <summary>Seconds until the battle ends, counted from <see cref="exp_start"/>.</summary>
    public int timeleft;

    public int progress;

    /// <summary>
    /// Progress after the last battle, which the client shows once; 0 if a reward was reached, -1 without a new battle.
    /// </summary>
    public int new_progress = -1;

    public int award_idx;
    public int new_award_idx = -1;
    public string attached_key = "";

    /// <summary>Bonuses of the battle, joined by commas; each is a kind, some with ":value".</summary>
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

/// <summary>Answer to collecting a battle's reward. The client computes all rewards but gems by itself.</summary>
public class MineCollectAwardData
{
    /// <summary>"init" if there was a reward.</summary>
    public string state = "";

    public int timeleft;

    /// <summary>Kind of the key that was used; "" for none.</summary>
    public string attached_key = "";

    public List<CollectedAwardsItem> rewards = [];
}

/// <summary>Rewards of each mine battle.</summary>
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

/// <summary>Reward for a number of mine battles. The next one in the list follows.</summary>
public class MineRotationAward
{
    public int idx;

    /// <summary>Number of battles.</summary>
    public int limit;

    public string type = "";
    public string value = "";
}

/// <summary>A bonus in a mine battle: its duration in seconds and its total damage.</summary>
public class SettingsMineBonus
{
    public string key = "";
    public float time;
    public float value;
}

/// <summary>Offset of a bot from its position in the line.</summary>
public class SettingsOffsetData
{
    public float x;
    public float y;
}
