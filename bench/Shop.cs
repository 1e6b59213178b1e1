using Engine;

namespace Bench;

/// <summary>The shop: how long its first frame takes after its answer, those of its other pages, and each one while a page is scrolled.</summary>
internal static class Shop
{
    private const int Rounds = 9;
    private const int Frames = 60;

    /// <summary>As quick as a hard throw.</summary>
    private const float Step = 90;

    private static readonly string[] Tabs = ["Offers", "Chests", "Resources", "Ads", "Premium"];

    /// <summary>The main screen has been shown before.</summary>
    public static void Measure()
    {
        AppData.profileData.profile.level = 30;
        AppData.profileData.offers2 = [MakeOffer("fdo", 1), MakeOffer("single_offer", 2, 4), MakeOffer("multi_offer", 1, 4), MakeOffer("special_offer", 1), MakeOffer("trigger", 5)];
        AppData.profileData.o2store = [new() { keyword = "item_reroll", type = "count", var = 3 }];
        // The game has read the offers with the profile.
        AppData.profileData.offers2.ForEach(static offer => OfferContents.Find(offer));
        foreach (var tab in Tabs)
        {
            // The first time, much of the game's code is used for the first time, and many pictures are drawn.
            Canvas.Report($"shop, {tab}, the very first opening", Open(tab).Taken, "ms");
            var rounds = Enumerable.Range(0, Rounds).Select(_ => Open(tab)).ToList();
            Canvas.Report($"shop, {tab}", rounds.Min(round => round.Taken), "ms to its first frame");
            // What is slow in every round is the shop's own doing, not the machine's.
            Canvas.Report($"shop, {tab}, slowest frame while it comes and is scrolled", Enumerable.Range(0, 2 * Frames).Max(frame => rounds.Min(round => round.Scrolled[frame])), "ms");
        }
        Show("Offers");
        Canvas.ReportFrames("still shop", Frames);
        PopupManager.Instance.GetPopup<ShopPopup>()!.Close(forced: true);
    }

    /// <returns>The time from the shop's answer to the finished frame, and those of the frames after it.</returns>
    private static (double Taken, double[] Scrolled) Open(string tab)
    {
        var taken = Show(tab);
        var screen = PopupManager.Instance.GetPopup<ShopPopup>()!;
        var page = screen.Node.Find("Page" + tab)!.Below<Scroll>();
        var arriving = Canvas.Once(Frames, Canvas.Frame);
        var scrolled = Canvas.Once(Frames, () =>
        {
            page?.Offset = page.Offset + Step >= page.End ? 0 : page.Offset + Step;
            Canvas.Frame();
        });
        screen.Close(forced: true);
        Canvas.Frame();
        return (taken, [.. arriving, .. scrolled]);
    }

    private static double Show(string tab)
    {
        Tabs.Want(tab);
        PopupManager.Instance.Open(PopupType.SHOP);
        Canvas.Frame();
        return Canvas.Once(1, static () =>
        {
            EventManager.TriggerEvent("onDataReceived", new NetworkDataParam { name = "shopData", dataBuffer = """{"advert_count":1,"batt_bonus":[50,1]}""" });
            Canvas.Frame();
        })[0];
    }

    private static Offer2Data MakeOffer(string type, int id, int band = 0) =>
        new() { off_type = type, off_id = id, exp_time = int.MaxValue, time_left = 9999, buffer = Json.Write(new Offer2BufferData { level = band }) };
}
