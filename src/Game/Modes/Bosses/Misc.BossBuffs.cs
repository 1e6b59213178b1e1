namespace Game;

/// <summary>Texts and values of the buffs on the boss ladder.</summary>
public static class MiscBossBuffs
{
    extension(Misc)
    {
        public static string GetBossBuffText(string keyword, bool boss, params int[] values) =>
            JsonLocalization.Localize($"BossBattle.Buff.{(boss ? "Boss" : "Player")}.{Misc.UppercaseFirst(keyword)}", [.. values]);

        /// <summary>
        /// The numbers for the text of a player's buff: the strength of all <paramref name="count"/> buffs together, then those
        /// that don't depend on the count.
        /// </summary>
        public static int[] GetPlayerBuffValues(string keyword, int count) =>
            AppSettings.bossBattle.player_buffs.GetValue<int[]>(keyword) is [_, var value, .. var more] ? [value * count, .. more] : [0];
    }
}
