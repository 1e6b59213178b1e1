namespace Game;

/// <summary>What the ladder's buffs are called and how they look.</summary>
public static class MiscBossBuffs
{
    extension(Misc)
    {
        public static string getBossBattleBuffText(string keyword, bool boss, params int[] values) =>
            JsonLocalization.Localize($"BossBattle.Buff.{(boss ? "Boss" : "Player")}.{Misc.UppercaseFirst(keyword)}", [.. values]);

        /// <summary>What a player's buff is worth that he has so many times, and whatever else its text tells.</summary>
        public static int[] getPlayerBuffValues(string keyword, int count) =>
            AppSettings.bossBattle.player_buffs.GetValue<int[]>(keyword) is [_, var value, .. var more] ? [value * count, .. more] : [0];
    }
}
