using System.Text;

namespace Balance;

/// <summary>
/// How often each boss of the ladder falls at the first try, for players as the campaign makes them: without a buff, with
/// any buffs, with well chosen ones, and with all weakenings on top.
/// </summary>
internal static class Ladder
{
    private const int Players = 25;
    private const int Fights = 60;

    /// <summary>The hero chooses for the boss that stands so many steps above the present one.</summary>
    private const int Foresight = 2;

    /// <summary>The campaign levels that these players have won at least.</summary>
    private static readonly int[] Marks = [50, 100, 150];

    private static readonly (string Name, bool Buffs, bool Chosen, bool Weakened)[] Ways =
        [("no buffs", false, false, false), ("any buffs", true, false, false), ("chosen", true, true, false), ("chosen, weakened", true, true, true)];

    private static SettingsBossBattle Settings => AppSettings.bossBattle;

    public static string Table()
    {
        var random = new Random(1);
        var players = Enumerable.Range(0, Players).Select(_ => new Gamer(random)).ToArray();
        var table = new StringBuilder()
            .AppendLine($"| campaign | way | {string.Join(" | ", Settings.levels.Select(level => level.id))} |")
            .AppendLine($"|--:|:--{string.Concat(Settings.levels.Select(_ => "|--:"))}|");
        foreach (var mark in Marks)
        {
            foreach (var player in players)
                while (player.Campaign < mark)
                    player.PlayDay();
            foreach (var way in Ways)
            {
                var won = new float[Settings.levels.Count];
                foreach (var player in players)
                    Climb(player, way.Buffs, way.Chosen, way.Weakened, won, random);
                table.AppendLine($"| C{mark} | {way.Name} | {string.Join(" | ", won.Select(share => $"{share / Players * 100:0}"))} |");
            }
        }
        return table.ToString();
    }

    /// <summary>Up to the top, whether the bosses fall or not.</summary>
    private static void Climb(Gamer player, bool buffs, bool chosen, bool weakened, float[] won, Random random)
    {
        var held = new Dictionary<string, int>();
        foreach (var level in Settings.levels)
        {
            if (buffs)
            {
                var offer = Bosses.Offer(player.ToContender(), held, random);
                var buff = chosen ? offer.MaxBy(buff => Worth(player, With(held, buff), level.id, random))! : offer[0];
                held = With(held, buff);
            }
            won[level.id - 1] += Chance(player, held, level, weakened, random);
        }
    }

    private static float Worth(Gamer player, Dictionary<string, int> held, int level, Random random) =>
        Chance(player, held, Settings.levels[Math.Min(level + Foresight, Settings.levels.Count) - 1], false, random);

    private static Dictionary<string, int> With(Dictionary<string, int> held, string buff) =>
        new(held) { [buff] = held.GetValueOrDefault(buff) + 1 };

    /// <summary>Each fight against other buffs of the boss, and with the action buttons.</summary>
    private static float Chance(Gamer player, Dictionary<string, int> held, BossBattleLevel level, bool weakened, Random random)
    {
        var won = 0;
        for (var i = 0; i < Fights; i++)
        {
            var (hero, boss, buffs) = (player.ToContender(), Bosses.Make(level, player.Level), Bosses.Draw(level, random));
            if (weakened)
            {
                buffs.RemoveRange(0, Math.Min(buffs.Count, Settings.weakings_limit));
                Bosses.Weaken(boss, Fields.Of<BossBattleWeakings>().ToDictionary(weakening => weakening.Name, _ => Settings.weakings_limit));
            }
            Bosses.Buff(hero, held, boss, buffs);
            won += Bout.Play(hero.ToFighter(), boss.ToFighter(), random, bossBattle: true).Health.Won ? 1 : 0;
        }
        return won / (float)Fights;
    }
}
