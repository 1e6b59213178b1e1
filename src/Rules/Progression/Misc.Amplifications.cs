using System.Globalization;

namespace Rules;

/// <summary>
/// What amplifications do. A hero's levels come as one text: "id:level" joined by commas, where a missing level is 0.
/// </summary>
public static partial class Misc
{
    public static SettingsAmplificationsItem? getAmpData(int id) => AppSettings.amplifications.items.Find(amp => amp.id == id);

    public static SettingsAmplificationsItem? getAmpDataByKeyword(string keyword) =>
        AppSettings.amplifications.items.Find(amp => amp.keyword == keyword);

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
                    vars.Add(keyword, value);
                    break;
                case "resist_all":
                    foreach (var effect in new[] { "physic", "fire", "ice", "electric", "poison" })
                        vars.Add("resist_" + effect, value);
                    break;
                case "uniq_amp_vampire":
                    vars.vampire += value;
                    break;
            }
        return player_params;
    }

    /// <summary>All that amplifications add to a hero's stats.</summary>
    public static CharacterExtVars getAmpVars(string amp_data)
    {
        var (vars, talents) = (updateExtVarsFromAmps(amp_data, new()).ext_vars, getTalentsFromAmps(amp_data));
        (vars.attack, vars.health) = (talents.attack, talents.health);
        return vars;
    }

    /// <summary>In crystals. A new one is dearer with each that the hero has.</summary>
    public static int getAmpPrice(SettingsAmplificationsItem amp, int level, int haveAmps = 0)
    {
        var price = getArrayValue(amp.price, level);
        return price + haveAmps * price * AppSettings.amps.rnd_add_procent / 100;
    }

    /// <summary>The element at a place, or the one at the nearer end.</summary>
    public static T getArrayValue<T>(T[] arr, int idx) => arr[Math.Clamp(idx, 0, arr.Length - 1)];

    /// <summary>What each amplification of the text gives at its level, by the stat it raises. The first damaged entry ends it.</summary>
    public static IEnumerable<(string keyword, float value)> ampValues(string amp_data)
    {
        foreach (var entry in amp_data.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (ampLevel(entry) is not { level: >= 0 } amp)
            {
                Log.Error($"\"{entry}\" is not an amplification and its level.");
                yield break;
            }
            if (getAmpData(amp.id) is { values.Length: > 0 } data)
                yield return (data.keyword, getArrayValue(data.values, amp.level));
        }
    }

    /// <summary>The two numbers of an entry; none when they aren't numbers.</summary>
    public static (int id, int level)? ampLevel(string entry)
    {
        var parts = entry.Split(':');
        var level = 0;
        return int.TryParse(parts[0], CultureInfo.InvariantCulture, out var id)
            && (parts.Length == 1 || int.TryParse(parts[1], CultureInfo.InvariantCulture, out level)) ? (id, level) : null;
    }
}
