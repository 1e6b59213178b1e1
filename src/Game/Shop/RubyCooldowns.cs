namespace Game;

/// <summary>The packs of ruby are free, but each is available again only after some time.</summary>
internal static class RubyCooldowns
{
    extension(SettingsShop2ResItem pack)
    {
        /// <summary>Time until the pack is available.</summary>
        public Countdown Cooldown =>
            new(AppData.profileData.ruby_exp.GetValueOrDefault($"{pack.key}"), AppData.profileData.ruby_exp_start);
    }

    /// <summary>Stores the seconds until each pack is available, by the pack's key. Null changes nothing.</summary>
    public static void SetCooldowns(Dictionary<string, int>? secondsLeft)
    {
        if (secondsLeft == null)
            return;
        AppData.profileData.ruby_exp = secondsLeft;
        AppData.profileData.ruby_exp_start = (float)Time.Real;
    }
}
