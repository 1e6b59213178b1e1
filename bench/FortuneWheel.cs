namespace Bench;

/// <summary>The fortune wheel, the largest drawing that turns.</summary>
internal static class FortuneWheel
{
    private const int Frames = 120;

    public static void Measure()
    {
        PopupManager.Instance.Open(PopupType.EVENT_WHEEL);
        Server.Answer("onEventWheelData", """{"bonus_spins_limit":5}""");
        Canvas.Frame();
        var screen = PopupManager.Instance.GetPopup<EventWheelPopup2>()!;
        Canvas.ReportFrames("wheel at rest", Frames);
        screen.wheel.spinWheel(new() { win_sector = "coins", win_key = "coins", win_value = 1 });
        Canvas.Report("turning wheel", Canvas.Median(Canvas.MeasureWarm(Frames, Canvas.Frame)), "ms per frame");
        screen.Close(forced: true);
    }
}
