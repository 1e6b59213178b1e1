namespace Balance;

/// <summary>
/// Creates the levels of the campaign: 150 levels in ten episodes, two for each world. Every fifth level has a boss with a better
/// chest, and each episode two bonus levels.
/// </summary>
public static class Campaign
{
    private const int LevelCount = 150;
    private const int LevelsInEpisode = 15;

    private static readonly string[] Chests =
        ["campaign_common", "campaign_uncommon", "campaign_rare", "campaign_epic", "campaign_legendary", "campaign_alien"];

    /// <summary>An episode of fifteen levels at one location. Each world has two, at different times of day.</summary>
    /// <param name="Skins">Opponents. Four of them appear between two bosses; after a boss the first one is replaced by the
    /// next.</param>
    /// <param name="Miner">An opponent from the mine, who only appears after a jump with the time machine.</param>
    private record EpisodeDesign(string Location, string[] Skins, string Miner, string[] Bosses);

    private static readonly EpisodeDesign[] Episodes =
    [
        new("lab", ["rabbit_s", "rat1_s", "mouse2_s", "cat1_s", "guinea_pig", "hedgehog"], "mouse_s_mine", ["boss_rat_m", "boss_cat_m", "boss_cockroach"]),
        new("lab_night", ["mouse1_s", "pigeon", "squirrel", "dog1_s", "canary", "cat3_s"], "mouse_s_mine", ["boss_mole", "boss_bulldog", "rabbit_hog"]),
        new("swamp", ["turtle_s", "rat2_s", "frog1_s", "alligator_s", "skunk", "beetle"], "salamander_mine", ["boss_beaver", "boss_turtle", "boss_alligator"]),
        new("swamp_dawn", ["frog_s", "chameleon", "tucan", "turtle_s", "rat2_s", "skunk"], "salamander_mine", ["boss_lizard_m", "boss_mole", "boss_frog_m"]),
        new("desert", ["scorpion", "vulture", "lizard1_s", "lizard_s", "hyena", "scorpion"], "scorpion_red_mine", ["boss_cockroach", "boss_alligator", "boss_lizard_l"]),
        new("desert_dusk", ["gopher", "spider_s", "eagle", "leopard", "lizard_s", "hyena"], "scorpion_red_mine", ["boss_lizard_m", "boss_mole", "bigworm"]),
        new("castle", ["crow", "cat2_s", "bat1_s", "bat_s", "wolf", "crow"], "bat_s_mine", ["boss_bulldog", "boss_cat_l", "boss_bat_l"]),
        new("castle_snow", ["bear1", "dog1_s", "cat3_s", "canary", "wolf", "bat_s"], "bat_s_mine", ["boss_cat_m", "boss_beaver", "statue"]),
        new("ship", ["scorpion1", "frog2_s", "dog_s", "lizard2_s", "guinea_pig1", "hedgehog1"], "spider_s_mine", ["boss_cockroach", "boss_bulldog", "boss_lizard_l"]),
        new("ship_alarm", ["mouse3_s", "lemur", "squirrel1", "frog2_s", "guinea_pig1", "hedgehog1"], "spider_s_mine", ["boss_turtle", "commandos", "boss_alien"]),
    ];

    /// <summary>Bosses from the mine that replace others after a jump with the time machine, by level number.</summary>
    private static readonly Dictionary<int, string> MineBosses = new()
    {
        [50] = "boss_mole_mine",
        [80] = "boss_beaver_mine",
        [115] = "boss_lavagolem_mine",
    };

    /// <param name="round">0 for a new game, 1 for the levels after a jump with the time machine.</param>
    public static IEnumerable<object> Items(int round)
    {
        for (var number = 1; number <= LevelCount; number++)
        {
            yield return Level(number, round);
            if (number % LevelsInEpisode is 2 or 12)
                yield return Bonus(number, round);
        }
    }

    private static object Level(int number, int round)
    {
        var episode = Episode(number);
        var boss = number % 5 == 0;
        return new
        {
            id = $"C{number}",
            episode,
            location = Episodes[episode - 1].Location,
            boss,
            skin = Skin(number, round),
            rewards = HasChest(number, round) ? ChestOfLevel(number, round) : "",
            crystals = boss ? Crystals(10, episode, round) : 0,
            coins = Coins(number, round, boss ? 2 : 1),
            repeat_coins = Coins(number, round, boss ? 0.6f : 0.3f),
        };
    }

    /// <summary>
    /// Only one in four common opponents gives a chest, so that the bag doesn't fill too fast. In a new game's first episode all
    /// do. After a jump with the time machine none does: players then want few good chests, not many trifles.
    /// </summary>
    private static bool HasChest(int number, int round) =>
        number % 5 == 0 || (round == 0 && (number % 5 == 3 || number <= LevelsInEpisode));

    /// <summary>Bosses give a better chest than the others, and the last boss of an episode the best.</summary>
    private static string ChestOfLevel(int number, int round)
    {
        var episode = Episode(number);
        if (number == LevelCount)
            return Chests[^1];
        if (number % LevelsInEpisode == 0)
            return Chest(episode, round, better: 2);
        return Chest(episode, round, better: number % 5 == 0 ? 1 : 0);
    }

    private static string Skin(int number, int round)
    {
        var episode = Episodes[Episode(number) - 1];
        var (section, step) = ((number - 1) % LevelsInEpisode / 5, (number - 1) % 5);
        if (step == 4)
            return round > 0 && MineBosses.TryGetValue(number, out var mineBoss) ? mineBoss : episode.Bosses[section];
        return round > 0 && step == 2 ? episode.Miner : episode.Skins[section + step];
    }

    private static object Bonus(int after, int round)
    {
        var episode = Episode(after);
        var first = after % LevelsInEpisode == 2;
        return new
        {
            id = $"B{episode * 2 - (first ? 1 : 0)}",
            episode,
            location = Episodes[episode - 1].Location,
            boss = false,
            skin = "rabbit4_s",
            rewards = Chest(episode, round, better: 1),
            crystals = first ? 0 : Crystals(20, episode, round),
            coins = Coins(after, round, 3),
            repeat_coins = 0,
        };
    }

    private static int Episode(int number) => (number - 1) / LevelsInEpisode + 1;

    /// <summary>Chest of an episode. After a jump with the time machine, the first are as good as the last before it.</summary>
    /// <param name="better">Steps by which the chest is better than that of a common opponent.</param>
    private static string Chest(int episode, int round, int better)
    {
        if (round == 0)
            return Chests[Math.Min((episode - 1) / 3 + better, 4)];
        var best = better > 1 ? 5 : 4;
        return Chests[Math.Min((episode - 1) / 6 + 3 + better, best)];
    }

    private static int Crystals(int least, int episode, int round) => (least + 2 * episode) * (2 + round) / 2;

    /// <summary>
    /// Coins for a win. After a jump with the time machine, they begin a little lower than they were and grow more slowly.
    /// </summary>
    private static int Coins(int number, int round, float times)
    {
        var coins = round == 0 ? 50 + 2 * number : 290 + 0.5f * number;
        return (int)MathF.Round(coins * times / 5) * 5;
    }
}
