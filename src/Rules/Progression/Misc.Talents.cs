namespace Rules;

/// <summary>What talents do. A hero's levels come as one text: "id:level" joined by commas; a talent that he hasn't learnt is missing.</summary>
public static partial class Misc
{
    public static TalentData? getTalentData(int id) => AppSettings.talents.items.Find(talent => talent.id == id);

    /// <summary>The level of each talent; of one that is named twice the last.</summary>
    public static Dictionary<int, int> talentLevels(string tal_data)
    {
        var levels = new Dictionary<int, int>();
        foreach (var entry in tal_data.Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (ampLevel(entry) is { } talent) levels[talent.id] = talent.level;
        return levels;
    }

    /// <summary>The text with a new level of one talent.</summary>
    public static string setTalentLevel(string tal_data, int id, int level)
    {
        var levels = talentLevels(tal_data);
        levels[id] = level;
        return string.Join(',', levels.Select(static learnt => $"{learnt.Key}:{learnt.Value}"));
    }

    /// <summary>The points spent on all that the hero has learnt.</summary>
    public static int talentPointsUsed(string tal_data) =>
        talentLevels(tal_data).Sum(static learnt => getTalentData(learnt.Key)?.points_arr.Take(learnt.Value).Sum() ?? 0);

    /// <summary>The points that the talent's next level costs; null if the talent is closed or has no more levels.</summary>
    public static int? nextTalentPrice(string tal_data, TalentData talent)
    {
        var level = talentLevels(tal_data).GetValueOrDefault(talent.id);
        return talentPointsUsed(tal_data) >= talent.open_pts && level < Math.Min(talent.max_lvl, talent.points_arr.Length) ? talent.points_arr[level] : null;
    }

    /// <summary>Whether so many points are enough for any talent.</summary>
    public static bool canLearnTalent(string tal_data, int points) =>
        AppSettings.talents.items.Exists(talent => talent.state == "on" && nextTalentPrice(tal_data, talent) <= points);

    /// <summary>What each talent gives at its level, by what it raises.</summary>
    public static IEnumerable<(string keyword, int value)> talentValues(string tal_data) =>
        from learnt in talentLevels(tal_data)
        let talent = getTalentData(learnt.Key)
        where talent != null && learnt.Value > 0 && talent.values_arr.Length > 0
        select (talent.keyword, getArrayValue(talent.values_arr, learnt.Value - 1));

    public static int getTalentValue(string tal_data, string keyword) =>
        talentValues(tal_data).Where(talent => talent.keyword == keyword).Sum(static talent => talent.value);
}
