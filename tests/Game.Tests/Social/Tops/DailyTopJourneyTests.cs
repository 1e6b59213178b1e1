using Desktop.Tests;
using LocalServer;

namespace Game.Tests;

public sealed class DailyTopJourneyTests : JourneyTest
{
    /// <summary>The player leads both leaderboards, and the day ends while one of them is open.</summary>
    [Fact]
    public void The_day_s_winner_gets_both_rewards()
    {
        var now = NoonClock.Noon;
        StartWithPlayer(player =>
        {
            SetLevelAndGear(player, 20);
            player.Nick = "Zoe";
            RequireLesson(player, 230);
            player.Deeds.StartDay(20, Days.Of(now));
            DailyTopPlayTests.CountDeeds(player, 9000);
        }, ("global.json", "battle_modes", """{ "campaign": "normal" }"""));
        Tap("ButtonCampaign", "C1", "ButtonPlay");
        Await(PopupType.WIN);
        GoHome();
        Tap("ButtonTopSet");
        Await(PopupType.GUIDE_DIALOG);
        TapUntil("end of the lesson", static () => PopupManager.Instance.GetPopup(PopupType.GUIDE_DIALOG) == null, "GuideDialog");
        Assert.Equal(AppData.myId, Root.FindBelow<TopPlayersList>()!.list[0].id);
        Tap("ButtonGlory");
        Await(PopupType.TOPGLORY);
        Tap("Back");

        Frames(1, Days.SecondsLeft(now) + 60);
        for (var podium = 1; podium <= 2; podium++)
        {
            Await(PopupType.TOPWIN);
            Tap("ButtonTake");
            Await(PopupType.ITEM_SCREEN);
            TapUntil("way out", static () => PopupManager.Instance.GetPopup(PopupType.ITEM_SCREEN) == null, "ButtonNext", "Room");
        }
        Restart();
        Await("new day", () => ShownScreens.Contains("DAILY_BONYS"));
        Assert.Null(DailyTopReward.Current);
        Assert.Equal(2, SavedPlayer.Items.Count(static item => item.set_id > 0));
        Assert.Empty(Problems);
    }
}
