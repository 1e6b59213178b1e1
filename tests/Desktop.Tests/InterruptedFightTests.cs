using Game;

namespace Desktop.Tests;

/// <summary>Whatever happens to the game, its window or its server in a fight: nothing is lost, and nothing paid twice.</summary>
[Collection("server")]
public sealed class InterruptedFightTests : IDisposable
{
    private const int Ruby = 100, Coins = 500, Weakening = 100;

    /// <summary>The campaign's button is clicked at its top edge: another one passes below while they come in.</summary>
    private static readonly (int X, int Y) campaign = (1144, 580), level = (150, 510), weaken = (1135, 655), fight = (640, 650), next = (945, 653), capsule = (640, 378);

    /// <summary>Below each capsule.</summary>
    private static readonly (int X, int Y)[] buy = [(400, 553), (640, 553), (880, 553)];

    private KnownPlayer? player;

    [Fact]
    public void A_fight_in_which_the_game_was_killed_begins_again_with_all_that_was_paid_for()
    {
        player = Prepare(weakening: -2000);
        using (var game = player.Start()) GoToFight(game, weaken);
        using (var game = player.Start())
        {
            GoToFight(game);
            player.Server.Wire.LosesAnswers = true;
            game.ClickUntilAnswer("onResurrectBuy", [capsule, .. buy]);
            player.Server.Wire.LosesAnswers = false;
            game.Until("second life", () =>
            {
                foreach (var (x, y) in buy) player.Screen.Click(x, y);
                return game.ToString().Split("Received: onResurrectBuy").Length > 2;
            });
        }
        using (var game = player.Start())
        {
            GoToFight(game);
            game.WaitFor("LOSE");
        }
        var kept = player.Kept;
        Assert.Equal((Coins - Weakening, Ruby - 10, 145), (kept.Wallet.coins, kept.Wallet.ruby, (int)kept.Energy.Count));
    }

    [Fact]
    public void A_fight_outlasts_a_window_that_is_put_away_and_a_game_that_stands_still_and_once_won_it_is_won()
    {
        player = Prepare(weakening: 50, new VirtualScreen(manager: "cwm"));
        using (var game = player.Start())
        {
            GoToFight(game, weaken);
            game.Until("opponent", () => IsGreen(OpponentHealth));
            game.Until("blow", () => !IsGreen(OpponentHealth));
            player.Screen.Minimise();
            game.Signal("STOP");
            game.Signal("CONT");
            player.Screen.Restore();
            game.Until("victory", () => player.Keeps("battle_report.json"));
        }
        using (var game = player.Start())
        {
            game.WaitForAnswer("onBattleFin");
            game.ClickUntil("MAIN", next);
        }
        Assert.Equal(Coins - Weakening + 50, player.Kept.Wallet.coins);
    }

    public void Dispose() => player?.Dispose();

    /// <summary>
    /// Whoever is "weakened" by less than nothing is stronger than anybody. And the player has guessed so often that the drone
    /// is never where he looks for it.
    /// </summary>
    private static KnownPlayer Prepare(int weakening, VirtualScreen? screen = null) =>
        new(static player => (player.Guesses, player.Wallet.ruby, player.Wallet.coins) = (20, Ruby, Coins),
            ("global.json", "batt_weaking_opp_base_prcnt", $"{weakening}"))
        {
            Screen = screen ?? new(),
        };

    /// <summary>The first of his health to go.</summary>
    private int OpponentHealth => player!.Screen.Look(885, 76, 1, 1)[0];

    private static bool IsGreen(int color) => (color >> 8 & 255) - (color & 255) > 60;

    private static void GoToFight(RunningGame game, params (int, int)[] before)
    {
        game.WaitFor("MAIN");
        game.ClickUntil("CAMPAING", campaign);
        game.ClickUntil("DUEL", level);
        game.ClickUntil("BATTLE_INTERACTIVE", [.. before, fight]);
    }
}
