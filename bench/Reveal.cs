namespace Bench;

/// <summary>The reveal screen with an item of each rarity: the animation that reveals it, and the screen afterwards.</summary>
internal static class Reveal
{
    private const int Frames = 180;

    public static void Measure()
    {
        foreach (var rarity in Misc.rarities)
        {
            var item = Loot.CreateItem("weapon", rarity, 12, new Random(1));
            var chest = new ChestOpenData { chestType = "campaign_" + rarity, items = [item] };
            PopupManager.Instance.Open(PopupType.ITEM_SCREEN, chest);
            for (var i = 0; i < Frames; i++)
                Canvas.Frame();

            var screen = PopupManager.Instance.GetPopup<ItemScreenPopup>()!;
            screen.Tap();
            var times = Canvas.Measure(Frames, Canvas.Frame);
            var slowestTenth = times.Order().ElementAt(Frames * 9 / 10);
            Canvas.Report($"{rarity} item being revealed, slowest tenth", slowestTenth, "ms per frame");

            Canvas.ReportFrames($"{rarity} item", Frames);
            screen.Tap();
        }
    }
}
