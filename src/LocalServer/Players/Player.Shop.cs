namespace LocalServer;

internal sealed partial class Player
{
    public ShopVisits Shop = new();
}

/// <summary>The chests that the shop gives away, one each day and one for videos.</summary>
internal sealed class ShopVisits
{
    /// <summary>When there is another daily chest.</summary>
    public int NextDaily;

    /// <summary>The videos seen for the next chest.</summary>
    public int Videos;

    /// <summary>When another video counts.</summary>
    public int NextVideo;

    public static int DailyPause => AppSettings.shop2.shop2_chests.Find(static chest => chest.type == "daily")?.time ?? 0;

    public int DailyLeft(int now) => Math.Max(0, NextDaily - now);

    public int VideoLeft(int now) => Math.Max(0, NextVideo - now);

    /// <summary>Once the computer's clock has been put back, the pauses begin now.</summary>
    public void Follow(int now)
    {
        NextDaily = Math.Min(NextDaily, now + DailyPause);
        NextVideo = Math.Min(NextVideo, now + AppSettings.shop.advert.time);
    }
}
