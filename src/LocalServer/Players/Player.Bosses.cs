namespace LocalServer;

internal sealed partial class Player
{
    public BossLadder Bosses = new();
}

/// <summary>How far a player has come on the ladder of bosses in this period.</summary>
internal sealed class BossLadder
{
    public const int PeriodSeconds = 3 * Days.Seconds;

    /// <summary>The boss who comes next; one more than there are when all are beaten, 0 when the player has never joined.</summary>
    public int Number;

    /// <summary>When the period ends.</summary>
    public int End;

    /// <summary>The hero's level when the climb began: whoever rises on the way has it easier.</summary>
    public int HeroLevel;

    public int Resets;
    public int PremiumResets;
    public int Changes;

    /// <summary>The player's buffs, and how often he has each.</summary>
    public Dictionary<string, int> Buffs = [];

    /// <summary>Buffs to choose from; none when the player has chosen.</summary>
    public List<string> Offer = [];

    public List<string> BossBuffs = [];

    /// <summary>What was bought against the present boss.</summary>
    public Dictionary<string, int> Weakenings = [];

    /// <summary>A ticket has weakened the present boss.</summary>
    public bool HasHelp;

    /// <summary>A lost fight takes the attempt. The next boss comes with a new one.</summary>
    public bool NoAttempt;

    /// <summary>After a reset: the bosses whose ruby is still to be had.</summary>
    public List<int> RubyLeft = [];

    /// <summary>Weakenings by video on the day that <see cref="AdsDay"/> names.</summary>
    public int Ads;

    public int AdsDay;

    /// <summary>What the last boss has brought beside his chest, until the game has shown it.</summary>
    public BossPrize? Prize;

    /// <summary>The boss who comes next, if one is left.</summary>
    public BossBattleLevel? Boss => AppSettings.bossBattle.levels.Find(level => level.id == Number);

    public bool IsOver(int now) => Number == 0 || End <= now;

    /// <summary>Whether the player can beat so many bosses today without paying for another climb.</summary>
    public bool CanBeat(int count, int now) =>
        End <= now + Days.SecondsLeft(now) || (!NoAttempt && AppSettings.bossBattle.levels.Count(level => level.id >= Number) >= count);

    /// <summary>Begins a new period.</summary>
    public void StartPeriod(Player player, int now, Random random)
    {
        (End, Resets, PremiumResets, Changes, RubyLeft) = (now + PeriodSeconds, 0, 0, 0, []);
        StartOver(player, now, random);
    }

    /// <summary>From the first boss, without buffs. Bosses give their ruby once in a period.</summary>
    public void Reset(Player player, int now, Random random)
    {
        RubyLeft = [.. AppSettings.bossBattle.levels.Select(level => level.id).Where(id => id >= Number && HasRuby(id))];
        Resets++;
        StartOver(player, now, random);
    }

    public bool HasRuby(int id) => Resets == 0 || RubyLeft.Contains(id);

    /// <summary>Brings the next boss, and a choice of buffs against him.</summary>
    public void GoToNextBoss(Player player, int now, Random random)
    {
        Number++;
        (NoAttempt, HasHelp, Weakenings, Offer, BossBuffs) = (false, false, [], [], []);
        if (Boss is not { } boss)
            return;
        BossBuffs = Rules.Bosses.Draw(boss, random);
        Offer = Rules.Bosses.Offer(player.ToContender(now), Buffs, random);
        UseTicket(player, now);
    }

    /// <summary>
    /// A ticket weakens the present boss in every way there is, once. It is used up by itself, but not on the first ones, who
    /// fall without it.
    /// </summary>
    public void UseTicket(Player player, int now)
    {
        if (HasHelp || IsOver(now) || Boss is not { buffs_count: > 1 } || !player.TryUseTicket("bossbat_weakings"))
            return;
        HasHelp = true;
        foreach (var row in AppSettings.global.bossbat_weakings_price_new)
            Weaken(row.keyword);
    }

    /// <returns>The boss's buff that it cancels, "" for a weakening that cancels none; null when he can't be weakened so any more.</returns>
    public string? Weaken(string weakening)
    {
        var cancelled = weakening != "null_buff" ? "" : BossBuffs.Find(static buff => buff != Rules.Bosses.Cancelled);
        if (Weakenings.GetValueOrDefault(weakening) >= AppSettings.bossBattle.weakings_limit || cancelled == null)
            return null;
        Weakenings[weakening] = Weakenings.GetValueOrDefault(weakening) + 1;
        if (cancelled != "")
            BossBuffs[BossBuffs.IndexOf(cancelled)] = Rules.Bosses.Cancelled;
        return cancelled;
    }

    public void CollectReward(BuyResourcesData wallet)
    {
        wallet.gorvinium += Prize?.Gorvinium ?? 0;
        wallet.ruby += Prize?.Ruby ?? 0;
        Prize = null;
    }

    public int AdsToday(int now) => AdsDay == Days.Of(now) ? Ads : 0;

    public void CountAd(int now) => (Ads, AdsDay) = (AdsToday(now) + 1, Days.Of(now));

    private void StartOver(Player player, int now, Random random)
    {
        (Number, HeroLevel, Buffs) = (0, player.Level, []);
        GoToNextBoss(player, now, random);
    }
}

internal sealed class BossPrize
{
    public int Gorvinium;
    public int Ruby;
}
