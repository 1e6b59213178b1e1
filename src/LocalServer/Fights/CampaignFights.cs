namespace LocalServer;

/// <summary>The levels of the campaign's map.</summary>
internal sealed class CampaignFights : GameType
{
    /// <summary>What is in "key" of the form, if the player may fight it.</summary>
    public static CampaignItem FindLevel(Request request)
    {
        var progress = request.Player.Campaign;
        return Open(progress).FirstOrDefault(level => level.id == request.Text("key") && !(level.IsBonus && progress.Stars.ContainsKey(level.id)))
            ?? throw new Refused(Code.Senseless, $"the level {request.Text("key")} isn't open");
    }

    /// <summary>All levels on the way to the current one, and of the bonus levels those that the player has the stars for.</summary>
    public static IEnumerable<CampaignItem> Open(CampaignProgress progress) =>
        Reached(progress).Where(level => !level.IsBonus || AppSettings.campaignList.OpenPercent(level, progress.Round, progress.MainStars) >= 100);

    public static IEnumerable<CampaignItem> Reached(CampaignProgress progress) => AppSettings.campaignList.Levels(progress.Round)
        .Where(level => AppSettings.campaignList.Number(level, progress.Round) <= progress.Number + (level.IsBonus ? 0 : 1));

    public static Match Meet(Player player, CampaignItem level, int now) =>
        new(Side.Of(player, now), Side.Of(level, player.Campaign.Round)) { Key = level.id, Location = level.location };

    /// <summary>What a fight would bring.</summary>
    public static BattleRewards Rewards(Player player, CampaignItem level, bool won)
    {
        var progress = player.Campaign;
        var first = !progress.Stars.ContainsKey(level.id);
        var (settings, round) = (AppSettings.expa, progress.Round);
        var shares = level.IsBonus ? settings.mod_campaign_bonus : level.boss ? settings.mod_campaign_boss : settings.mod_campaign_common;
        var rewards = new BattleRewards
        {
            first_round = first,
            expa = Misc.getExpaForBattle(settings, player.Level,
                Opponents.CampaignLevel(AppSettings.campaignList.Number(level, round), round), Misc.getArrayValue(shares, won ? first ? 0 : 1 : 2)),
        };
        if (!won)
            return rewards;
        rewards.coins = player.CoinsWithTalent(first ? level.coins : level.repeat_coins);
        rewards.bonus_coins = rewards.coins / 2;
        rewards.crystals = first ? level.crystals : 0;
        return rewards;
    }

    public override Match Begin(Request request)
    {
        var (player, level) = (request.Player, FindLevel(request));
        var won = player.Campaign.Stars.ContainsKey(level.id);
        if (!won && level.Chest != "" && player.CellsUsed >= player.MaxCells)
            throw new Refused(Code.InventoryFull);
        if (!player.HasUnfinishedFight("campaign", level.id))
            player.SpendEnergy(level.Energy(won, player.Campaign.Round), request.Now);
        var match = Meet(player, level, request.Now);
        if (player.Campaign.Weakened)
        {
            var percent = AppSettings.global.batt_weaking_opp_base_prcnt;
            match.Opponent.Contender.Weaken(percent, percent);
        }
        return match;
    }

    public override BattleRewards End(Request request, Fight fight, bool won, float health)
    {
        var (player, progress) = (request.Player, request.Player.Campaign);
        var level = AppSettings.campaignList.Levels(progress.Round).Find(level => level.id == fight.Key)!;
        var rewards = Rewards(player, level, won);
        player.AddExperience(rewards.expa, request.Now);
        progress.Weakened = false;
        if (!won)
            return rewards;
        if (level.boss)
            player.Count("boss_win");
        rewards.stars = level.IsBonus ? 0 : AppSettings.campaign.Stars(health);
        player.Wallet.coins += rewards.coins;
        player.Wallet.crystals += rewards.crystals;
        rewards.tokens_add = level.boss && rewards.first_round ? player.AddBossTokens() : 0;
        if (rewards.first_round && level.Chest != "")
        {
            player.AddWonChest(level.Chest, FirstItem(player, request.Random) ?? Loot.Open(level.Chest, player.Level, request.Random));
        }
        progress.Stars[level.id] = Math.Max(progress.Stars.GetValueOrDefault(level.id), rewards.stars);
        return rewards;
    }

    /// <summary>The first chests aren't left to luck: each dresses the hero in another place.</summary>
    private static List<CharacterItemData>? FirstItem(Player player, Random random) =>
        player.Campaign is { Round: 0, Stars.Count: var won } && won < AppSettings.chests.first.Length && AppSettings.chests.first[won].Split(':') is [var slot, var rarity]
            ? [Loot.Make(slot, rarity, player.Level, random)]
            : null;
}
