namespace Bench;

/// <summary>Chests, opened above the main screen: the usual frame of each rarity, and the slowest ones while it comes.</summary>
internal static class Reveal
{
    private const int Frames = 180;

    public static void Measure()
    {
        foreach (var rarity in Misc.rarities)
        {
            var item = Loot.Make("weapon", rarity, 12, new Random(1));
            PopupManager.Instance.Open(PopupType.ITEM_SCREEN, new ChestOpenData { chestType = "campaign_" + rarity, items = [item] });
            for (var i = 0; i < Frames; i++) Canvas.Frame();
            var screen = PopupManager.Instance.GetPopup<ItemScreenPopup>()!;
            screen.Tap();
            var times = Canvas.Once(Frames, Canvas.Frame);
            Canvas.Report($"{rarity} item coming, slowest tenth", times.Order().ElementAt(Frames * 9 / 10), "ms a frame");
            Canvas.ReportFrames($"{rarity} item", Frames);
            screen.Tap();
        }
    }
}
