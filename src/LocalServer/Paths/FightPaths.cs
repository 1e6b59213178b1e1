using System.Security.Cryptography;

namespace LocalServer;

/// <summary>The fights of all game types, from the document to the last of what they bring.</summary>
internal static class FightPaths
{
    public static readonly PathTable Table = new()
    {
        { "battle/battle_fin", Finish },
        { "battle/bonus_coins", Double },
        { "battle/take_bonus", CollectBonus },
        { "battle/reanim_ch_done", Guess },
        { "battle/buy_reanimator", Revive },
    };

    static FightPaths()
    {
        foreach (var (word, type) in GameType.All)
        {
            Table.Add($"battle/{word}", request => Run(request, word, type));
            Table.Add($"battle/{word}_init", request => Begin(request, word, type));
        }
    }

    /// <summary>The server computes the whole fight, and books it at once.</summary>
    private static object Run(Request request, string word, GameType type)
    {
        var (fight, match, hero, opponent) = Prepare(request, word, type);
        var timeline = new BattleTimeline(hero, opponent, word == "boss_battle", request.Random);
        End(request, fight, timeline.Health.Won, timeline.Health.Winner);
        return BattleDocument.Normal(fight, match, request.Player.PremiumSecondsLeft(request.Now), timeline);
    }

    /// <summary>
    /// The game plays the fight and reports how it has ended. One that goes on begins from the start, but what the player has
    /// caught or bought in it stays his.
    /// </summary>
    private static object Begin(Request request, string word, GameType type)
    {
        var (fight, match, hero, opponent) = Prepare(request, word, type);
        if (fight.Hash == "")
            fight.Bonuses = Bonuses.Draw(request.Random);
        fight.Hash = RandomNumberGenerator.GetHexString(32, lowercase: true);
        return BattleDocument.Interactive(fight, match, request.Player.PremiumSecondsLeft(request.Now), hero, opponent);
    }

    /// <summary>Takes the price of a fight and keeps it with the player until <see cref="End"/>.</summary>
    public static (Fight Fight, Match Match, Fighter Hero, Fighter Opponent) Prepare(Request request, string word, GameType type)
    {
        var (player, match) = (request.Player, type.Begin(request));
        var (hero, opponent) = (match.Hero.Contender.ToFighter(), match.Opponent.Contender.ToFighter());
        var fight = player.HasUnfinishedFight(word, match.Key) ? player.Fight! : new Fight { Type = word, Key = match.Key };
        (fight.HeroHealth, fight.OpponentHealth) = ((int)hero.Health, (int)opponent.Health);
        player.Fight = fight;
        return (fight, match, hero, opponent);
    }

    /// <summary>A report that comes again, because its answer was lost, gets the same answer and pays nothing.</summary>
    private static BattleData Finish(Request request)
    {
        var result = BattleFinalData.Open(request.Text("result"), Const.EC_HASH)
            ?? throw new Refused(Code.Unreadable, "the result of a fight is sealed with another key than EC_HASH");
        if (request.Player.Fight is not { } fight || fight.Hash == "" || fight.Hash != result.battle_hash)
            throw new Refused(Code.Senseless, "the result of a fight that nobody has begun");
        if (fight.Rewards == null)
        {
            if (!fight.CanEnd(result))
                throw new Refused(Code.Senseless, $"a fight can't end as \"{result.battle_res}\" with {result.winner_health} health");
            End(request, fight, result.battle_res == "win", result.winner_health);
        }
        return new() { rewards = fight.Rewards, tokens_add = fight.Rewards!.tokens_add };
    }

    /// <summary>Gives the player what a fight has brought and counts it: for quests, leaderboards and his clan's chest.</summary>
    /// <param name="health">What the winner has left, in points.</param>
    public static void End(Request request, Fight fight, bool won, int health)
    {
        // Who has won stands, even if both have fallen at once.
        fight.Rewards = GameType.All[fight.Type].End(request, fight, won, won ? Math.Max(1, health) * 100f / fight.HeroHealth : 0);
        if (!won)
        {
            request.Player.TriggerOffer(fight.Type + "_lose", request.Now);
            return;
        }
        // Friends could let each other win for ever.
        if (fight.Type != "duel")
        {
            request.Player.Wins++;
            request.Chests().CountWin(request.Player);
        }
        request.Player.Count(fight.Type + "_win");
        request.Player.Count("star", fight.Rewards.stars);
    }

    /// <summary>The extra coins of the last fight, for a video.</summary>
    private static BattleBonusData Double(Request request)
    {
        if (request.Player.Fight is not { Doubled: false, Rewards.bonus_coins: > 0 and var coins } fight)
            return new();
        fight.Doubled = true;
        request.Player.Wallet.coins += coins;
        return new() { done = true };
    }

    /// <summary>What the document has promised, each once. Bonuses for the fight itself are the game's business.</summary>
    private static object? CollectBonus(Request request)
    {
        var bonus = request.Text("bonus");
        var kind = bonus.Split(':')[0];
        if (!Bonuses.IsResource(kind))
            return null;
        if (request.Player.Fight is not { } fight || !(fight.Bonuses.Contains(bonus) || fight.Collected.Contains(bonus)))
            throw new Refused(Code.Senseless, $"there is no bonus \"{bonus}\"");
        if (fight.Bonuses.Remove(bonus))
        {
            fight.Collected.Add(bonus);
            new Grant(request, null).AddAll(bonus);
            request.Player.Count("bonus_catch");
        }
        return null;
    }

    private static object? Guess(Request request)
    {
        request.Player.Guesses++;
        return null;
    }

    /// <summary>A fight has one second life, so whoever asks for it again has paid.</summary>
    private static ResurrectBuyData Revive(Request request)
    {
        var player = request.Player;
        if (player.Fight is not { Rewards: null } fight)
            throw new Refused(Code.Senseless, "there is no fight to go on with");
        if (!fight.Revived)
            player.Pay(AppSettings.battle.batt_resurrect_price);
        fight.Revived = true;
        return new() { done = true, coins = player.Wallet.coins, ruby = player.Wallet.ruby };
    }
}
