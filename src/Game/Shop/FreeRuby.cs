namespace Game;

/// <summary>The packs of ruby cost nothing, and each is there again only after a while.</summary>
internal static class FreeRuby
{
    extension(SettingsShop2ResItem pack)
    {
        /// <summary>The time until this one can be had.</summary>
        public Countdown Wait => new(AppData.profileData.ruby_exp.GetValueOrDefault($"{pack.key}"), AppData.profileData.ruby_exp_start);
    }

    /// <summary>One was taken.</summary>
    public static void Update(Dictionary<string, int>? waits)
    {
        if (waits == null) return;
        (AppData.profileData.ruby_exp, AppData.profileData.ruby_exp_start) = (waits, (float)Time.Real);
        EventManager.TriggerEvent("onRubyTaken", null);
    }
}
