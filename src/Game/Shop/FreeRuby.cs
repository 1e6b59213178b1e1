namespace Game;

/// <summary>The packs of ruby are free, but each is available again only after some time.</summary>
internal static class FreeRuby
{
    extension(SettingsShop2ResItem pack)
    {
        /// <summary>Time until the pack is available.</summary>
        public Countdown Wait => new(AppData.profileData.ruby_exp.GetValueOrDefault($"{pack.key}"), AppData.profileData.ruby_exp_start);
    }

    /// <summary>Stores the seconds until each pack is available, by the pack's key. Null changes nothing.</summary>
    public static void Update(Dictionary<string, int>? waits)
    {
        if (waits == null) return;
        (AppData.profileData.ruby_exp, AppData.profileData.ruby_exp_start) = (waits, (float)Time.Real);
        EventManager.TriggerEvent("onRubyTaken", null);
    }
}
