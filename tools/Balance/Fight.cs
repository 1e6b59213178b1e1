using System.Diagnostics;

namespace Balance;

/// <summary>
/// The game's own fights, against which the simulated player's formula can be held: the same players at the same levels,
/// without the action buttons and with them.
/// </summary>
public static class Fight
{
    private const int Players = 100;
    private const int FightsEach = 500;

    /// <summary>A step takes about a second and a quarter; in two of them a cell of the bomb is charged.</summary>
    private const int StepsForBomb = 2;

    private static readonly int[] Marks = [1, 5, 30, 75, 150];

    public static string Table()
    {
        var random = new Random(1);
        var players = Enumerable.Range(0, Players).Select(_ => new Player(random)).ToArray();
        var table = new System.Text.StringBuilder()
            .AppendLine("| level | formula | fights, left alone | fights, with bombs | steps |")
            .AppendLine("|--:|--:|--:|--:|--:|");
        var (number, fights, time) = (0, 0, new Stopwatch());
        foreach (var level in AppSettings.campaignList.items.Where(level => !level.IsBonus))
        {
            number++;
            if (Marks.Contains(number))
            {
                var (formula, alone, bombs, steps) = (0f, 0, 0, 0);
                time.Start();
                foreach (var player in players)
                {
                    var (hero, opponent) = (player.ToFighter(), Opponents.Campaign(level, 0).ToFighter());
                    formula += player.Guess(level, number);
                    for (var i = 0; i < FightsEach; i++, fights += 2)
                    {
                        alone += Won(hero, opponent, 0, random, out var length) ? 1 : 0;
                        bombs += Won(hero, opponent, AppSettings.battle.batt_player_actions_values.bomb[0], random, out _) ? 1 : 0;
                        steps += length;
                    }
                }
                time.Stop();
                const float all = Players * FightsEach;
                table.AppendLine($"| {level.id} | {formula / Players * 100:0} % | {alone / all * 100:0} % | {bombs / all * 100:0} % | {steps / all:0} |");
            }
            foreach (var player in players)
                player.Beat(level, number);
        }
        return $"{table}{fights} fights, {fights / time.Elapsed.TotalSeconds:0} a second";
    }

    /// <param name="bomb">What the player does beside his hero, in percent of the opponent's health.</param>
    internal static bool Won(Fighter hero, Fighter opponent, float bomb, Random random, out int steps, bool bossBattle = false)
    {
        var fight = new BattleProcessor(hero, opponent, bossBattle, random);
        var health = new BattleHealth(hero, opponent);
        while (!health.IsOver)
        {
            health.Take(fight.Strike());
            if (fight.turns % StepsForBomb == 0)
                health.Change(BattleProcessor.OPPONENT_IDX, -(int)(opponent.Health * bomb / 100));
        }
        steps = fight.turns;
        return health.Won;
    }
}
