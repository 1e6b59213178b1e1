using Engine;

namespace Bench;

/// <summary>The shop's fullest page: how long it takes from the answer to its first frame, and each frame while it is scrolled.</summary>
internal static class Shop
{
    private const int Rounds = 5;
    private const int Frames = 120;
    private const float Step = 12;

    public static void Measure()
    {
        AppData.profileData.profile.level = 40;
        Canvas.Report("shop, the very first opening", Open(), "ms");
        Canvas.Report("shop, from its answer", Enumerable.Range(0, Rounds).Min(static _ => Open()), "ms to its first frame");
        var list = PopupManager.Instance.GetPopup<ShopPopup>()!.resourcesContainer.Parent!.Get<Scroll>()!;
        // What is slow in every round is the shop's own doing, not the machine's.
        var rounds = Enumerable.Range(0, Rounds).Select(_ => Scroll(list)).ToArray();
        var times = Enumerable.Range(0, Frames).Select(frame => rounds.Min(round => round[frame])).ToArray();
        Canvas.Report("scrolled shop, median frame", Canvas.Median(times), "ms");
        Canvas.Report("scrolled shop, slowest frame", times.Max(), "ms");
        Canvas.ReportFrames("still shop", Frames);
        PopupManager.Instance.GetPopup<ShopPopup>()!.Close(forced: true);
    }

    private static double Open()
    {
        PopupManager.Instance.GetPopup<ShopPopup>()?.Close(forced: true);
        Canvas.Frame();
        LocalStorageController.session.Set("ShowTab", "Resources");
        PopupManager.Instance.Open(PopupType.SHOP);
        Canvas.Frame();
        return Canvas.Once(1, static () =>
        {
            EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = "shopData", dataBuffer = Json.Write(new Shop2Data()) });
            Canvas.Frame();
        })[0];
    }

    private static double[] Scroll(Scroll list)
    {
        list.Offset = 0;
        return Canvas.Once(Frames, () =>
        {
            list.Offset = MathF.Min(list.Offset + Step, list.End);
            Canvas.Frame();
        });
    }
}
