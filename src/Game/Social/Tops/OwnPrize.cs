namespace Game;

/// <summary>What the player has won on a leaderboard of the day and not taken yet. That of the event comes second.</summary>
internal static class OwnPrize
{
    public static TopDailyPrizeData? Current => AppData.profileData.top_daily is not { } top ? null
        : top.prize.win_ids.Count > 0 ? top.prize
        : top.evt_prize.win_ids.Count > 0 ? top.evt_prize : null;

    public static bool IsEvent => Current is { } prize && prize == AppData.profileData.top_daily!.evt_prize;

    /// <summary>The server has given it already; this shows it.</summary>
    public static void Take(TopDailyPrizeData prize)
    {
        var top = AppData.profileData.top_daily!;
        if (prize.pet_ready) prize.pet_created = "pet_vampire";
        // The win is counted in it, and the reveal counts each piece that it shows.
        var history = top.history;
        var isShown = ItemScreen.Reveal(prize, "Top daily", "Award", () =>
        {
            top.history = history;
            ShowNext();
        });
        prize.win_ids.Clear();
        if (!isShown) ShowNext();
    }

    /// <summary>Podiums come one after the other, and not each after another fight.</summary>
    private static void ShowNext()
    {
        if (Current != null)
        {
            PopupManager.Instance.OpenPreload(PopupType.TOPWIN);
            return;
        }
        MainController.ListenForPrizes();
        NetworkController.Instance?.doBackgroundRequest("topDailyCheck", "main/top_daily_check");
    }
}
