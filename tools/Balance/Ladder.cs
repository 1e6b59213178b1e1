using System.Text;

namespace Balance;

/// <summary>
/// Percentage of players who beat each boss of the ladder in their first fight: without buffs, with random buffs, with chosen
/// ones, and with all weakenings as well.
/// </summary>
internal static class Ladder
{
    private const int Players = 25;
    private const int Fights = 60;

    /// <summary>Buffs are chosen for the boss this many steps above the current one.</summary>
    private const int Foresight = 2;

    /// <summary>Campaign levels won before the players try the ladder.</summary>
    private static readonly int[] LevelsWon = [50, 100, 150];

    private static readonly (string Name, bool Buffs, bool Chosen, bool Weakened)[] Strategies =
        [("no buffs", false, false, false), ("any buffs", true, false, false), ("chosen", true, true, false), ("chosen, weakened", true, true, true)];

    private static SettingsBossBattle Settings => AppSettings.bossBattle;

    public static string Table()
    {
        var random = new Random(1);
        var players = Enumerable.Range(0, Players).Select(_ => new SimulatedPlayer(random)).ToArray();
        var table = new StringBuilder()
            .AppendLine($"| campaign | strategy | {string.Join(" | ", Settings.levels.Select(level => level.id))} |")
            .AppendLine($"|--:|:--{string.Concat(Settings.levels.Select(_ => "|--:"))}|");
        foreach (var levelsWon in LevelsWon)
        {
            foreach (var player in players)
                while (player.Campaign < levelsWon)
                    player.PlayDay();
            foreach (var strategy in Strategies)
            {
                var won = new float[Settings.levels.Count];
                foreach (var player in players)
                    Climb(player, strategy.Buffs, strategy.Chosen, strategy.Weakened, won, random);
                table.AppendLine($"| C{levelsWon} | {strategy.Name} | {string.Join(" | ", won.Select(share => $"{share / Players * 100:0}"))} |");
            }
        }
        return table.ToString();
    }

    /// <summary>Fights all bosses, even after defeats, and adds the chance to win each to <paramref name="won"/>.</summary>
    private static void Climb(SimulatedPlayer player, bool buffs, bool chosen, bool weakened, float[] won, Random random)
    {
        var held = new Dictionary<string, int>();
        foreach (var level in Settings.levels)
        {
            if (buffs)
            {
                var offer = Bosses.DrawHeroBuffs(player.ToContender(), held, random);
                var buff = chosen ? offer.MaxBy(buff => ValueOf(player, AddBuff(held, buff), level.id, random))! : offer[0];
                held = AddBuff(held, buff);
            }
            won[level.id - 1] += Chance(player, held, level, weakened, random);
        }
    }

    private static float ValueOf(SimulatedPlayer player, Dictionary<string, int> held, int level, Random random) =>
        Chance(player, held, Settings.levels[Math.Min(level + Foresight, Settings.levels.Count) - 1], false, random);

    private static Dictionary<string, int> AddBuff(Dictionary<string, int> held, string buff) =>
        new(held) { [buff] = held.GetValueOrDefault(buff) + 1 };

    /// <summary>Share of fights won against a boss. Each fight has new random buffs for the boss.</summary>
    private static float Chance(SimulatedPlayer player, Dictionary<string, int> held, BossBattleLevel level, bool weakened, Random random)
    {
        var won = 0;
        for (var i = 0; i < Fights; i++)
        {
            var (hero, boss, buffs) = (player.ToContender(), Bosses.Create(level, player.Level), Bosses.DrawBossBuffs(level, random));
            if (weakened)
            {
                buffs.RemoveRange(0, Math.Min(buffs.Count, Settings.weakings_limit));
                Bosses.ApplyWeakenings(boss, Fields.Of<BossBattleWeakings>().ToDictionary(weakening => weakening.Name, _ => Settings.weakings_limit));
            }
            Bosses.ApplyBuffs(hero, held, boss, buffs);
            won += FightSimulator.Simulate(hero.ToFighter(), boss.ToFighter(), random, bossBattle: true).Health.HasHeroWon ? 1 : 0;
        }
        return won / (float)Fights;
    }
}
