namespace LocalServer;

/// <summary>Fights against the bosses of the ladder.</summary>
internal sealed class BossFights : GameType
{
    /// <summary>The player's present boss. Refuses the request if there is none.</summary>
    public static BossBattleLevel FindBoss(Request request)
    {
        var ladder = request.Player.Bosses;
        if (ladder.IsOver(request.Now) || ladder.Boss is not { } boss)
            throw new Refused(ErrorCode.NoSuchOpponent);
        return boss;
    }

    /// <summary>The fight as it would be now, with all buffs and weakenings in the stats.</summary>
    public static Match CreateMatch(Player player, BossBattleLevel level, int now)
    {
        var ladder = player.Bosses;
        var (hero, boss) = (Side.Of(player, now), Bosses.Create(level, ladder.HeroLevel));
        Bosses.ApplyWeakenings(boss, ladder.Weakenings);
        Bosses.ApplyBuffs(hero.Contender, ladder.Buffs, boss, ladder.BossBuffs);

        var shownLevel = Math.Max(1, ladder.HeroLevel + level.level_offset);
        return new(hero, new($"Bot.{level.skin}", level.skin, shownLevel, boss))
        {
            Key = $"{level.id}",
            Location = Bosses.LocationOf(level),
        };
    }

    public static int GetExperience(Player player, bool won) =>
        ExperienceFor(player, player.Level, AppSettings.expa.mod_boss_battle, won);

    public override Match Begin(Request request)
    {
        var (player, boss) = (request.Player, FindBoss(request));
        if (player.Bosses.NoAttempt)
            throw new Refused(ErrorCode.InvalidRequest, "there is no attempt left against this boss");
        if (!player.HasSpaceFor(boss.chest))
            throw new Refused(ErrorCode.InventoryFull);
        return CreateMatch(player, boss, request.Now);
    }

    public override BattleRewards End(Request request, Fight fight, bool won, float health)
    {
        var (player, ladder) = (request.Player, request.Player.Bosses);
        var rewards = new BattleRewards { expa = GetExperience(player, won) };
        player.AddExperience(rewards.expa, request.Now);
        // The player may have begun the ladder anew during the fight.
        if (ladder.Boss is not { } boss || fight.Key != $"{boss.id}")
            return rewards;
        if (!won)
        {
            ladder.NoAttempt = true;
            return rewards;
        }

        rewards.tokens_add = player.AddBossTokens();
        ladder.CollectReward(player.Wallet);
        player.AddWonChest(boss.chest, request.Random, request.Now);
        ladder.Prize = new()
        {
            Gorvinium = boss.gorvinium,
            Ruby = ladder.HasRuby(boss.id) ? boss.ruby : 0,
        };
        ladder.GoToNextBoss(player, request.Now, request.Random);
        return rewards;
    }
}
