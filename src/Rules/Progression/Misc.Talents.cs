namespace Rules;

/// <summary>Effects of the talents. A hero's talents are a text: "id:level" joined by commas.</summary>
public static partial class Misc
{
    public static TalentData? getTalentData(int id) => AppSettings.talents.items.Find(talent => talent.id == id);

    /// <summary>Level of each talent, by id. If an id occurs twice, the last level counts.</summary>
    public static Dictionary<int, int> talentLevels(string tal_data)
    {
        var levels = new Dictionary<int, int>();
        foreach (var entry in tal_data.Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (ampLevel(entry) is { } talent) levels[talent.id] = talent.level;
        return levels;
    }

    /// <summary>Effect and value of each learnt talent.</summary>
    public static IEnumerable<(string keyword, int value)> talentValues(string tal_data) =>
        from learnt in talentLevels(tal_data)
        let talent = getTalentData(learnt.Key)
        where talent != null && learnt.Value > 0 && talent.values_arr.Length > 0
        select (talent.keyword, getArrayValue(talent.values_arr, learnt.Value - 1));

    public static int getTalentValue(string tal_data, string keyword) =>
        talentValues(tal_data).Where(talent => talent.keyword == keyword).Sum(static talent => talent.value);
}
