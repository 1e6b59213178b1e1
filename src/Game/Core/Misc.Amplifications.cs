using System.Globalization;
using Engine;
using Game.Hero;
using Game.Progression;

namespace Game.Core;

/// <summary>
/// The hero's amplifications. The profile holds their levels as one text: "id:level" joined by commas, where a missing
/// level is 0.
/// </summary>
public static partial class Misc
{
    public static SettingsAmplificationsItem? getAmpData(int id) => AppSettings.amplifications.items.Find(amp => amp.id == id);

    public static SettingsAmplificationsItem? getAmpDataByKeyword(string keyword) =>
        AppSettings.amplifications.items.Find(amp => amp.keyword == keyword);

    /// <summary>The player's level of an amplification, -1 without it.</summary>
    public static int getAmpLevel(int ampId)
    {
        foreach (var (id, level) in ampLevels(AppData.profileData.amp_data))
            if (id == ampId)
                return level;
        return -1;
    }

    public static void setAmpLevel(int ampId, int level)
    {
        var levels = ampLevels(AppData.profileData.amp_data);
        var place = levels.FindIndex(amp => amp.id == ampId);
        if (place >= 0)
            levels[place] = (ampId, level);
        else
            levels.Add((ampId, level));
        AppData.profileData.amp_data_arr = [.. levels.Select(amp => $"{amp.id}:{amp.level}")];
        AppData.profileData.amp_data = string.Join(',', AppData.profileData.amp_data_arr);
    }

    public static void addAmplification(int id)
    {
        if (getAmpLevel(id) < 0)
            setAmpLevel(id, 0);
    }

    public static PlayerBaseTalents getTalentsFromAmps(string amp_data)
    {
        var talents = new PlayerBaseTalents();
        foreach (var (keyword, value) in ampValues(amp_data))
            talents.SetValue(keyword, talents.GetValue<float>(keyword) + value);
        return talents;
    }

    public static CharacterParamsData updateExtVarsFromAmps(string amp_data, CharacterParamsData player_params)
    {
        var vars = player_params.ext_vars;
        foreach (var (keyword, value) in ampValues(amp_data))
            switch (keyword)
            {
                case "crit_chance" or "crit_damage" or "dodge" or "block":
                    addTo(vars, keyword, value);
                    break;
                case "resist_all":
                    foreach (var effect in new[] { "physic", "fire", "ice", "electric", "poison" })
                        addTo(vars, "resist_" + effect, value);
                    break;
                case "uniq_amp_vampire":
                    vars.vampire += value;
                    break;
            }
        return player_params;
    }

    public static int getAttackReductionValue(int attack) => reduction(
        attack, AppData.profileData.talent_attack_reduction + getTalentsFromAmps(AppData.profileData.amp_data).attack_reduction);

    public static int getHealthReductionValue(int health) => reduction(
        health, AppData.profileData.talent_health_reduction + getTalentsFromAmps(AppData.profileData.amp_data).health_reduction);

    /// <summary>The element at a place, or the one at the nearer end.</summary>
    public static T getArrayValue<T>(T[] arr, int idx) => arr[Math.Clamp(idx, 0, arr.Length - 1)];

    private static int reduction(int value, float percent) =>
        (int)MathF.Round(value / 100f * percent, MidpointRounding.AwayFromZero);

    /// <summary>What each amplification of the text gives at its level, by the stat it raises.</summary>
    private static IEnumerable<(string keyword, float value)> ampValues(string amp_data) =>
        from amp in ampLevels(amp_data)
        let data = getAmpData(amp.id)
        where data is { values.Length: > 0 }
        select (data.keyword, getArrayValue(data.values, amp.level));

    private static List<(int id, int level)> ampLevels(string amp_data)
    {
        var levels = new List<(int id, int level)>();
        foreach (var entry in amp_data.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = entry.Split(':');
            var level = 0;
            if (int.TryParse(parts[0], CultureInfo.InvariantCulture, out var id)
                && (parts.Length == 1 || int.TryParse(parts[1], CultureInfo.InvariantCulture, out level)))
                levels.Add((id, level));
            else
                Log.Error($"\"{entry}\" is not an amplification and its level.");
        }
        return levels;
    }
}
