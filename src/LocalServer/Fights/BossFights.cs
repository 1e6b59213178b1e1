namespace LocalServer;

/// <summary>The bosses of the ladder, one after the other.</summary>
internal sealed class BossFights : GameType
{
    /// <summary>The boss whom the player has to beat now.</summary>
    public static BossBattleLevel FindBoss(Request request) =>
        request.Player.Bosses is var ladder && !ladder.IsOver(request.Now) && ladder.Boss is { } boss
            ? boss
            : throw new Refused(Code.Senseless, "there is no boss to fight");

    /// <summary>Both as they would fight now, with all buffs and weakenings in their figures.</summary>
    public static Match Meet(Player player, BossBattleLevel level, int now)
    {
        var ladder = player.Bosses;
        var (hero, boss) = (Side.Of(player, now), Bosses.Make(level, ladder.HeroLevel));
        Bosses.Weaken(boss, ladder.Weakenings);
        Bosses.Buff(hero.Contender, ladder.Buffs, boss, ladder.BossBuffs);
        return new(hero, new($"Bot.{level.skin}", level.skin, Math.Max(1, ladder.HeroLevel + level.level_offset), boss))
        {
            Key = $"{level.id}",
            Location = Bosses.Location(level),
        };
    }

    public static int Experience(Player player, bool won) => Misc.getExpaForBattle(AppSettings.expa, player.Level, player.Level,
        Misc.getArrayValue(AppSettings.expa.mod_boss_battle, won ? 0 : 2));

    public override Match Begin(Request request)
    {
        var (player, boss) = (request.Player, FindBoss(request));
        if (player.Bosses.NoAttempt)
            throw new Refused(Code.Senseless, "there is no attempt left against this boss");
        if (player.CellsUsed >= player.MaxCells)
            throw new Refused(Code.InventoryFull);
        return Meet(player, boss, request.Now);
    }

    public override BattleRewards End(Request request, Fight fight, bool won, float health)
    {
        var (player, ladder) = (request.Player, request.Player.Bosses);
        var rewards = new BattleRewards { expa = Experience(player, won) };
        player.AddExperience(rewards.expa, request.Now);
        // The ladder may have begun anew since.
        if (ladder.Boss is not { } boss || fight.Key != $"{boss.id}")
            return rewards;
        if (!won)
        {
            ladder.NoAttempt = true;
            return rewards;
        }
        rewards.tokens_add = player.AddBossTokens();
        ladder.CollectReward(player.Wallet);
        player.AddWonChest(boss.chest, Loot.Open(boss.chest, player.Level, request.Random));
        ladder.Prize = new()
        {
            Gorvinium = boss.gorvinium,
            Ruby = ladder.HasRuby(boss.id) ? boss.ruby : 0,
        };
        ladder.GoToNextBoss(player, request.Now, request.Random);
        return rewards;
    }
}
