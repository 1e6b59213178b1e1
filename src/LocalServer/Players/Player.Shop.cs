using System.Globalization;

namespace LocalServer;

internal sealed partial class Player
{
    public ShopVisits Shop = new();
}

/// <summary>What the shop gives away again and again: a chest each day, one for videos, and ruby.</summary>
internal sealed class ShopVisits
{
    /// <summary>When there is another daily chest.</summary>
    public int NextDaily;

    /// <summary>The videos seen for the next chest.</summary>
    public int Videos;

    /// <summary>When another video counts.</summary>
    public int NextVideo;

    /// <summary>When the packs of ruby that were taken can be had again, by their keys.</summary>
    public Dictionary<string, int> NextRuby = [];

    public static int DailyPause => AppSettings.shop2.shop2_chests.Find(static chest => chest.type == "daily")?.time ?? 0;

    public int SecondsToDailyChest(int now) => Math.Max(0, NextDaily - now);

    public int SecondsToVideo(int now) => Math.Max(0, NextVideo - now);

    /// <summary>Seconds until the packs of ruby can be had again.</summary>
    public Dictionary<string, int> RubyLeft(int now) =>
        NextRuby.Where(pack => pack.Value > now).ToDictionary(static pack => pack.Key, pack => pack.Value - now);

    public void TakeRuby(SettingsShop2ResItem pack, int now) => NextRuby[Key(pack)] = now + Pause(pack);

    public bool IsRubyAvailable(SettingsShop2ResItem pack, int now) => NextRuby.GetValueOrDefault(Key(pack)) <= now;

    /// <summary>A new player has the smallest pack at once, and waits for the others.</summary>
    public void StartRubyWaits(int now) => AppSettings.shop2.shop2_ruby.Skip(1).ToList().ForEach(pack => TakeRuby(pack, now));

    /// <summary>Once the computer's clock has been put back, the pauses begin now.</summary>
    public void ClampTimes(int now)
    {
        NextDaily = Math.Min(NextDaily, now + DailyPause);
        NextVideo = Math.Min(NextVideo, now + AppSettings.shop.advert.time);
        foreach (var pack in AppSettings.shop2.shop2_ruby)
            if (!IsRubyAvailable(pack, now + Pause(pack)))
                TakeRuby(pack, now);
    }

    private static string Key(SettingsShop2ResItem pack) => pack.key.ToString(CultureInfo.InvariantCulture);

    private static int Pause(SettingsShop2ResItem pack) => pack.free_hours * 3600;
}
