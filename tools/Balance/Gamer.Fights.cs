namespace Balance;

internal partial class Gamer
{
    /// <summary>After so many defeats in a row he trains on levels that he has won, on easier ones after each more.</summary>
    private const int Patience = 2;

    private int defeats;

    /// <summary>Of today.</summary>
    public int Fights { get; private set; }

    public int Won { get; private set; }

    /// <summary>The most defeats in a row.</summary>
    public int Worst { get; private set; }

    /// <summary>The health left, in percent, after the first try at each main level of the campaign; 0 when it was lost.</summary>
    public List<float> FirstTries { get; } = [];

    private void PlayCampaign()
    {
        while (true)
        {
            if (Day == 1)
                TakeGifts();
            if (own.Campaign.IsDone && own.Campaign.ChargedAt > now && takes && Worst <= Patience && own.Wallet.ruby >= AppSettings.global.camp_speedup_tmc_price_v203)
                Ask("campaign/speedup_tmc");
            if (own.Campaign.IsDone && own.Campaign.ChargedAt <= now)
                Ask("campaign/time_machine", ("jump", 1));
            var progress = own.Campaign;
            var next = CampaignFights.Open(progress).FirstOrDefault(level => !progress.Stars.ContainsKey(level.id));
            // Who can't win yet, or has nothing left to win, gathers stars and experience.
            if (next == null || (defeats >= Patience && progress.Number > 0))
                next = CampaignFights.Open(progress).Where(level => !level.IsBonus && progress.Stars.ContainsKey(level.id))
                    .OrderByDescending(level => progress.Stars[level.id] == 3).SkipLast(Math.Min(3 * (defeats - Patience), progress.Number - 1)).Last();
            var known = progress.Stars.ContainsKey(next.id);
            if (own.Energy.ToData(now).count < next.Energy(known, progress.Round))
            {
                if (TakeEnergy())
                    continue;
                return;
            }
            if (spends && !known && defeats > 0 && own.Wallet.coins >= 100)
                Ask("main/buy_wopp_base");
            var health = Play("campaign", next.id);
            var won = health > 0;
            if (!known && !next.IsBonus && FirstTries.Count < Campaign + (won ? 0 : 1))
                FirstTries.Add(health);
            defeats = won ? 0 : defeats + 1;
            Worst = Math.Max(Worst, defeats);
            Tidy();
        }
    }

    /// <summary>Up the ladder as far as the first attempts carry him.</summary>
    private void PlayBosses()
    {
        if (Level < AppSettings.permits.lvl_boss_battle)
            return;
        Ask("boss_battle");
        while (own.Bosses is { NoAttempt: false, Boss: not null })
        {
            if (own.Bosses.Offer.Count > 0)
                Ask("boss_battle/select_buff", ("buff", own.Bosses.Offer[0]));
            Play("boss_battle", "");
            Tidy();
        }
    }

    /// <summary>To its end, and takes all that falls.</summary>
    private void PlayMine()
    {
        var price = AppSettings.global.energy_spending.mine;
        if (Level < AppSettings.permits.lvl_jewelry || own.Energy.ToData(now).count < price)
            return;
        Ask("mine/play");
        foreach (var bonus in own.Mine.Bonuses.ToList())
            Ask("mine/take_bonus", ("bonus", bonus));
        Ask("mine/finish", ("timeleft", 0));
        if (Fields.Of<MineKeysPrice>().FirstOrDefault(key => own.Wallet["keys_" + key.Name] > 0) is { } key)
            Ask("mine/set_key", ("key", key.Name));
        Ask("mine/take_award");
        Tidy();
    }

    /// <returns>The health left, in percent; 0 after a defeat.</returns>
    private float Play(string type, string key)
    {
        var request = Make(type, ("key", key));
        var (fight, _, hero, opponent) = FightPaths.Prepare(request, type, GameType.All[type]);
        var (health, seconds) = Bout.Play(hero, opponent, random, presses, type == "boss_battle");
        Seconds += AroundFight + seconds;
        var purse = own.Wallet.All.ToArray();
        FightPaths.End(request, fight, health.Won, health.Winner);
        Ledger.Note(type, purse, own.Wallet.All);
        foreach (var chest in own.Chests.ToList())
            Ask("chests/open", ("id", chest.id));
        Fights++;
        if (!health.Won)
            return 0;
        Won++;
        // Both may fall at once, and then the hero has won.
        return Math.Max(1, health.Hero) * 100f / fight.HeroHealth;
    }
}
