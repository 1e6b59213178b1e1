using System.Globalization;

namespace Game;

/// <summary>The player's own amplifications: the profile holds their levels as one text, see <see cref="Misc.ampLevel"/>.</summary>
public static class MiscAmplifications
{
    extension(Misc)
    {
        /// <summary>The player's level of an amplification, -1 without it.</summary>
        public static int getAmpLevel(int ampId)
        {
            foreach (var (id, level) in levels())
                if (id == ampId)
                    return level;
            return -1;
        }

        public static void setAmpLevel(int ampId, int level)
        {
            var all = levels();
            var place = all.FindIndex(amp => amp.id == ampId);
            if (place >= 0)
                all[place] = (ampId, level);
            else
                all.Add((ampId, level));
            OwnHero.SetPowers(string.Join(',', all.Select(static amp => $"{amp.id}:{amp.level}")));
        }

        /// <summary>What it does at a level; at the first one for who doesn't have it.</summary>
        public static string getAmplificationText(SettingsAmplificationsItem amp, int level) =>
            Misc.GetDescription("Amplification", amp.keyword, Misc.getArrayValue(amp.values, level).ToString(CultureInfo.InvariantCulture));

        /// <summary>Asks for a new power, or for the next level of an own one.</summary>
        public static void askForAmplification(string request, int id, int crystals) =>
            NetworkController.Instance?.doRequest(request, "hero/upgrade_amp", new() { ["id"] = id.ToString() }, spendResources: new() { crystals = crystals });

        public static void addAmplification(int id)
        {
            if (Misc.getAmpLevel(id) < 0)
                Misc.setAmpLevel(id, 0);
        }
    }

    private static List<(int id, int level)> levels() =>
    [
        .. from entry in AppData.profileData.amp_data.Split(',', StringSplitOptions.RemoveEmptyEntries)
        let amp = Misc.ampLevel(entry)
        where amp != null
        select amp.Value,
    ];
}
