using LocalServer;

namespace Desktop.Tests;

/// <summary>What a player does besides the campaign, from the main screen to the reward and over a restart.</summary>
[Collection("server")]
public sealed class ModeTests
{
    private const int Coins = 1000;

    private static readonly (int X, int Y) battles = (975, 655), ladder = (497, 541), mine = (783, 541), buff = (641, 505), floor = (640, 705);

    private static readonly (int X, int Y) silverKey = (298, 568), spin = (1040, 310), quests = (1190, 155), collect = (820, 142);

    /// <summary>In the mine they stand on both sides of the hero.</summary>
    private static readonly (int X, int Y)[] opponents = [(345, 520), (930, 500)];

    [Fact]
    public void A_beaten_boss_pays_once_and_makes_room_for_the_next()
    {
        using var player = Make();
        int things;
        using (var game = player.Start())
        {
            Go(game, ladder, "BOSSBATTLE");
            game.ClickUntilAnswer("selectBuffData", buff);
            things = player.Kept.Items.Count;
            game.ClickUntil("DUEL", (520, 632));
            game.ClickUntil("BATTLE_INTERACTIVE", (640, 650));
            game.ClickUntil("WIN", (1198, 640));
            game.ClickUntil("ITEM_SCREEN", (945, 653));
            game.ClickTo("BOSSBATTLE", floor);
            game.WaitForBalance("gorvinium", Boss.gorvinium);
            Assert.Equal(0, game.Close());
        }
        using (var game = player.Start())
        {
            Go(game, ladder, "BOSSBATTLE");
            Assert.DoesNotContain("ITEM_SCREEN", game.Screens);
            game.ClickUntilAnswer("selectBuffData", buff);
            var kept = player.Kept;
            Assert.Equal((2, 2), (kept.Bosses.Number, kept.Bosses.Buffs.Values.Sum()));
            Assert.Equal(Boss.gorvinium, kept.Wallet.gorvinium);
            Assert.Equal(things + AppSettings.chests.items.First(static chest => chest.skin == Boss.chest).count, kept.Items.Count);
        }
    }

    [Fact]
    public void A_trip_to_the_mine_goes_on_after_a_restart_and_pays_once()
    {
        using var player = Make(("gems.json", "mine_battle_time", "1"), ("gems.json", "mine_hit_player_attack", "60"),
            ("gems.json", "mine_bots_per_level", "[1, 1, 1]"), ("gems.json", "mine_bots_spawn_after_die_delay", "0.1"));
        using (var game = player.Start())
        {
            Go(game, mine, "MINE_BATTLE_JOIN");
            game.ClickUntil("KEY_CHOICE", (317, 643));
            game.ClickUntilAnswer("buyMineKey", silverKey);
            game.ClickUntilAnswer("mineSetKey", silverKey);
            game.ClickUntil("MINE_BATTLE", (945, 632));
            game.Until("beaten opponents", () =>
            {
                foreach (var (x, y) in opponents) player.Screen.Click(x, y);
                return IsOnHisWay();
            });
            Assert.Equal(0, game.Close());
        }
        using (var game = player.Start())
        {
            Go(game, mine, "MINE_BATTLE");
            game.Until("old battle", IsOnHisWay);
            game.ClickUntil("MINE_BATTLE_FINISH", opponents);
            // The last tap may have opened the keys.
            game.ClickUntilAnswer("mineBattleCollectAwardData", (1078, 92), (640, 660));
            game.ClickTo("MINE_BATTLE_JOIN", floor);
            var kept = player.Kept;
            game.WaitForBalance("coins", kept.Wallet.coins);
            Assert.True(kept.Wallet.coins > Coins);
            Assert.Equal((1, 0), (kept.Mine.Progress, kept.Wallet["keys_silver"]));
            Assert.Equal(140, kept.Energy.Count);
        }

        // The bar at the left shows how far down he is.
        bool IsOnHisWay() => player.Screen.Look(82, 230, 1, 1)[0] >> 16 > 200;
    }

    [Fact]
    public void What_the_wheel_and_a_quest_bring_is_there_once()
    {
        using var player = Make(
            ("event_fortune_wheel.json", "evt_prizes", """[{ "key": "coins", "value": "150", "chance": 1 }]"""),
            ("event_fortune_wheel.json", "evt_spin_price", "5"),
            ("quests.json", "items", """[{ "id": 1, "keyword": "meta", "level": 1, "limit": 3 }, { "id": 2, "keyword": "wheel_spin", "level": 1, "limit": 2, "coins": 80 }]"""));
        using (var game = player.Start())
        {
            // The first spin of a day is free, the second one costs all his tokens.
            game.ClickUntil("EVENT_WHEEL", (1077, 155));
            game.ClickUntilAnswer("wheelSpinData", spin);
            game.WaitForBalance("coins", Coins + 150);
            game.Until("second spin", () =>
            {
                if (player.Kept.Wheel.Spins > 1) return true;
                player.Screen.Click(spin.X, spin.Y);
                return false;
            });
            game.WaitForBalance("coins", Coins + 300);
            game.Leave();
            game.ClickUntil("QUESTS", quests);
            game.ClickUntilAnswer("questReward", collect);
            game.WaitForBalance("coins", Coins + 380);
            Assert.Equal(0, game.Close());
        }
        using (var game = player.Start())
        {
            // There is nothing left to collect.
            game.ClickUntil("QUESTS", quests);
            var wallet = player.Kept.Wallet;
            Assert.Equal((Coins + 380, 0), (wallet.coins, wallet.tokens));
        }
    }

    private static BossBattleLevel Boss => AppSettings.bossBattle.levels[0];

    private static KnownPlayer Make(params (string File, string Key, string Value)[] changes) => new(static player =>
    {
        // Everything is open to him.
        KnownPlayer.Dress(player, AppSettings.permits.lvl_jewelry, "alien");
        player.Experience = Misc.expaFormulaRow(player.Level - 1)!.nextlev;
        (player.Wallet.coins, player.Wallet.ruby, player.Wallet.tokens) = (Coins, 100, 5);
    }, changes);

    private static void Go(RunningGame game, (int X, int Y) mode, string screen)
    {
        game.ClickTo("MODE_SELECT", battles);
        game.ClickTo(screen, mode);
    }
}
