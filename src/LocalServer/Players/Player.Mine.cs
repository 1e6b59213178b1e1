namespace LocalServer;

internal sealed partial class Player
{
    public MineProgress Mine = new();

    public MineData ToMineData(int now) => new()
    {
        state = Mine.State(now),
        timeleft = Mine.SecondsLeft(now),
        progress = Mine.Progress,
        award_idx = Mine.NextAward.idx,
        attached_key = Mine.Key,
        bonus = string.Join(',', Mine.Bonuses),
        bon_coins = Mine.Found.GetValueOrDefault("coins"),
        bon_dust = Mine.Found.GetValueOrDefault("dust"),
        bon_tokens = Mine.Found.GetValueOrDefault("tokens"),
        keys = MineKeysData.Of(Wallet),
    };
}

/// <summary>A player's battle in the mine, which goes on while he is away, and what his battles fill up.</summary>
internal sealed class MineProgress
{
    /// <summary>A battle has begun, and its award isn't collected.</summary>
    public bool Begun;

    /// <summary>The seconds of battle that were left at <see cref="Stamp"/>.</summary>
    public int Seconds;

    public int Stamp;

    /// <summary>The key that the battle's award uses up.</summary>
    public string Key = "";

    /// <summary>What the bots still carry.</summary>
    public List<string> Bonuses = [];

    /// <summary>What the player has picked up in this battle, by resource.</summary>
    public Dictionary<string, int> Found = [];

    /// <summary>The battles that count towards <see cref="NextAward"/>.</summary>
    public int Progress;

    /// <summary>How many such awards the player has had.</summary>
    public int Awards;

    /// <summary>What the last battle has added, until the mine has shown it.</summary>
    public MineData? News;

    /// <summary>They come in turn.</summary>
    public MineRotationAward NextAward => AppSettings.gems.mine_rotation_awards is { Count: > 0 } awards ? awards[Awards % awards.Count] : new();

    private static int BattleSeconds => AppSettings.gems.mine_battle_time * 60;

    /// <summary>Once the computer's clock has been put back, the battle goes on from now.</summary>
    public void ClampTimes(int now) => Stamp = Math.Min(Stamp, now);

    public int SecondsLeft(int now) => Begun ? Math.Max(0, Seconds - (now - Stamp)) : BattleSeconds;

    public string State(int now) => !Begun ? "init" : SecondsLeft(now) > 0 ? "play" : "fin";

    public void Start(int now, Random random)
    {
        (Begun, Seconds, Stamp) = (true, BattleSeconds, now);
        Bonuses = MineBonuses.Draw(random);
        Found.Clear();
    }

    /// <summary>The player may have been faster than the clock, never slower.</summary>
    public void SetSecondsLeft(int left, int now) => (Seconds, Stamp) = (Math.Clamp(left, 0, SecondsLeft(now)), now);
}
