namespace Game;

public static class ConfigTime
{
    // In English until the player's language is there.
    private static readonly Dictionary<string, string> timeElements = new()
    {
        ["d"] = "d",
        ["h"] = "h",
        ["m"] = "m",
        ["s"] = "s",
        ["year"] = "year",
        ["month"] = "month",
        ["day"] = "day",
        ["hour"] = "hour",
        ["min"] = "min",
        ["now"] = "just now",
    };

    extension(Config)
    {
        /// <summary>The word for a unit of time, "" for a key that none has.</summary>
        public static string getTimeEl(string type) => timeElements.GetValueOrDefault(type, "");

        /// <summary>Takes the words from the texts of a language.</summary>
        public static void updateTimeElements(Func<string, string> localize)
        {
            foreach (var key in timeElements.Keys)
                timeElements[key] = localize("Time." + key);
        }
    }
}
