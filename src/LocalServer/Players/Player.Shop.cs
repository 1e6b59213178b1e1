using System.Globalization;

namespace LocalServer;

internal sealed partial class Player
{
    public FreeShopGoods Shop = new();
}

/// <summary>What the shop gives away again and again: a chest each day, one for videos, and ruby.</summary>
internal sealed class FreeShopGoods
{
    /// <summary>When there is another daily chest.</summary>
    public int NextDaily;

    /// <summary>The videos seen for the next chest.</summary>
    public int Videos;

    /// <summary>When another video counts.</summary>
    public int NextVideo;

    /// <summary>When the packs of ruby that were taken can be had again, by their keys.</summary>
    public Dictionary<string, int> NextRuby = [];

    public static int DailyChestSeconds => AppSettings.shop2.shop2_chests.Find(static chest => chest.type == "daily")?.time ?? 0;

    public int SecondsToDailyChest(int now) => Math.Max(0, NextDaily - now);

    public int SecondsToVideo(int now) => Math.Max(0, NextVideo - now);

    /// <summary>Seconds until the packs of ruby can be had again.</summary>
    public Dictionary<string, int> SecondsToRuby(int now) =>
        NextRuby.Where(pack => pack.Value > now).ToDictionary(static pack => pack.Key, pack => pack.Value - now);

    public void StartRubyWait(SettingsShop2ResItem pack, int now) => NextRuby[Key(pack)] = now + WaitSeconds(pack);

    public bool IsRubyAvailable(SettingsShop2ResItem pack, int now) => NextRuby.GetValueOrDefault(Key(pack)) <= now;

    /// <summary>A new player has the smallest pack at once, and waits for the others.</summary>
    public void StartRubyWaits(int now) => AppSettings.shop2.shop2_ruby.Skip(1).ToList().ForEach(pack => StartRubyWait(pack, now));

    /// <summary>Once the computer's clock has been put back, the pauses begin now.</summary>
    public void ClampTimes(int now)
    {
        NextDaily = Math.Min(NextDaily, now + DailyChestSeconds);
        NextVideo = Math.Min(NextVideo, now + AppSettings.shop.advert.time);
        foreach (var pack in AppSettings.shop2.shop2_ruby)
            if (!IsRubyAvailable(pack, now + WaitSeconds(pack)))
                StartRubyWait(pack, now);
    }

    private static string Key(SettingsShop2ResItem pack) => pack.key.ToString(CultureInfo.InvariantCulture);

    private static int WaitSeconds(SettingsShop2ResItem pack) => pack.free_hours * 3600;
}
