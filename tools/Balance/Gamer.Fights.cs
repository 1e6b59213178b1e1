namespace Balance;

internal partial class Gamer
{
    /// <summary>After so many defeats in a row he trains on levels that he has won.</summary>
    private const int Patience = 2;

    private int defeats;

    /// <summary>Of today.</summary>
    public int Fights { get; private set; }

    public int Won { get; private set; }

    /// <summary>The most defeats in a row.</summary>
    public int Worst { get; private set; }

    /// <summary>The health left, in percent, after the first try at each main level of the campaign; 0 when it was lost.</summary>
    public List<float> FirstTries { get; } = [];

    /// <summary>The highest boss of the ladder that he has beaten.</summary>
    public int Ladder { get; private set; }

    private void PlayCampaign()
    {
        while (true)
        {
            if (own.Campaign.IsDone && own.Campaign.ChargedAt <= now)
                Ask("campaign/time_machine", ("jump", 1));
            var progress = own.Campaign;
            var next = CampaignFights.Open(progress).FirstOrDefault(level => !progress.Stars.ContainsKey(level.id));
            // Who can't win yet, or has nothing left to win, gathers stars and experience.
            if (next == null || (defeats >= Patience && progress.Number > 0))
                next = CampaignFights.Open(progress).Where(level => !level.IsBonus && progress.Stars.ContainsKey(level.id))
                    .OrderByDescending(level => progress.Stars[level.id] == 3).Last();
            var known = progress.Stars.ContainsKey(next.id);
            if (own.Energy.Send(now).count < next.Energy(known, progress.Round))
                return;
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
            if (Play("boss_battle", "") > 0)
                Ladder = Math.Max(Ladder, own.Bosses.Number - 1);
            Tidy();
        }
    }

    /// <returns>The health left, in percent; 0 after a defeat.</returns>
    private float Play(string type, string key)
    {
        var (game, request) = (GameType.All[type], Make(type, ("key", key)));
        var match = game.Begin(request);
        var health = Bout.Play(match.Hero.Contender.ToFighter(), match.Opponent.Contender.ToFighter(), random, presses, type == "boss_battle");
        var rewards = game.End(request, new() { Type = type, Key = match.Key }, health > 0, health);
        Fights++;
        if (health == 0)
            return 0;
        Won++;
        own.Quests.Count(type + "_win");
        own.Quests.Count("star", rewards.stars);
        return health;
    }
}
