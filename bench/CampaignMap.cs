namespace Bench;

/// <summary>The campaign map while it scrolls from one end to the other, as fast as with a swipe.</summary>
internal static class CampaignMap
{
    private const int Frames = 600;

    public static void Measure()
    {
        PopupManager.Instance.Open(PopupType.CAMPAING);
        Canvas.Frame();
        var levels = AppSettings.campaignList.items.Take(90);
        var finished = levels.Select(static level => new CampaignItemData { key = level.id, finished = true, stars = 2 });
        Server.Answer("campaignData", new CampaignData { data = [.. finished] });
        for (var i = 0; i < 30; i++)
            Canvas.Frame();

        var map = PopupManager.Instance.GetPopup<CampaignController>()!.scroller.scrollContainer;
        var step = map.End / Frames;
        var times = Canvas.MeasureWarm(Frames, () =>
        {
            map.Offset = map.Offset + step >= map.End ? 0 : map.Offset + step;
            Canvas.Frame();
        });
        Canvas.Report("campaign map, median frame", Canvas.Median(times), "ms");
        Canvas.Report("campaign map, slowest frame", times.Max(), "ms");
    }
}
