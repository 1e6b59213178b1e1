namespace Game;

/// <summary>Texts and values of the buffs on the boss ladder.</summary>
public static class MiscBossBuffs
{
    extension(Misc)
    {
        public static string GetBossBuffText(string keyword, bool boss, params int[] values)
        {
            var owner = boss ? "Boss" : "Player";
            return JsonLocalization.Localize($"BossBattle.Buff.{owner}.{Misc.UppercaseFirst(keyword)}", [.. values]);
        }

        /// <summary>
        /// The numbers for the text of a player's buff: the strength of all <paramref name="count"/> buffs together, then those
        /// that don't depend on the count.
        /// </summary>
        public static int[] GetPlayerBuffValues(string keyword, int count) =>
            AppSettings.bossBattle.player_buffs.GetValue<int[]>(keyword) is [_, var strength, .. var others]
                ? [strength * count, .. others]
                : [0];
    }
}
