using Engine;

namespace Game.Tests;

public sealed class AdsTests : ScreenTest
{
    private readonly Node button;
    private readonly List<string> reports = [];
    private int paid;
    private int announced;

    public AdsTests()
    {
        button = new Node("button", Scene);
        button.Add<Button>();
        EventManager.StartListening("onAdsReward", _ => announced++);
        Reports.Sink = (_, name, values) => reports.Add($"{name} {values.Values.First()}");
    }

    private RewardedVideo? Video => Scene.FindBelow<RewardedVideo>();

    private string? Toast => HintsController.Instance!.Node.FindBelow<Label>()?.Text;

    public override void Dispose()
    {
        Reports.Sink = null;
        base.Dispose();
    }

    [Fact]
    public void A_video_watched_to_its_end_gives_one_reward_and_the_next_may_start_at_once()
    {
        Show();
        Assert.False(button.Get<Button>()!.Interactable);
        Watch();
        Assert.Equal((1, 0), (paid, announced));
        Assert.True(button.Get<Button>()!.Interactable);
        Assert.Equal(["Show ADS Quests", "RV_finish Quests"], reports);

        AdsManager.ShowAds(null, null, "");
        Watch();
        Assert.Equal((1, 1, 2), (paid, announced, reports.Count));
        Assert.Null(Toast);
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_video_closed_early_gives_no_reward_and_the_player_is_told_why()
    {
        Show();
        Frames(120);
        Tap(Video!.Node.Child("Close")!);
        Frames(2);
        Assert.Null(Video);
        Assert.Equal(JsonLocalization.Localize("Err.Ads_closed"), Toast);

        Frames(5 * 60);
        Show();
        Assert.Null(Video);
        Assert.Equal(JsonLocalization.Localize("Err.Ads_antiflood"), Toast);
        Frames(5 * 60);
        Show();
        Watch();
        Assert.Equal((1, 0), (paid, announced));
    }

    [Fact]
    public void A_second_click_during_a_video_changes_nothing()
    {
        Show();
        AdsManager.ShowAds(() => paid += 100, null, "Energy refill");
        Assert.Single(Scene.FindAllBelow<RewardedVideo>());
        Watch();
        Assert.Equal(1, paid);
        Assert.Equal("Show ADS Quests", reports[0]);
    }

    [Fact]
    public void A_video_closed_after_its_end_still_gives_its_reward_once()
    {
        Show();
        while (reports.Count == 0)
            Frames(1);
        Video!.Close();
        Frames(120);
        Assert.Equal(1, paid);
    }

    [Fact]
    public void Players_who_have_bought_freedom_from_videos_get_the_reward_at_once()
    {
        AppData.profileData.forever_buffs = new() { no_ads = 1 };
        Show();
        Show();
        Assert.Equal((2, 2, 0), (paid, announced, reports.Count));
        Assert.Null(Video);
    }

    private void Show()
    {
        AdsManager.ShowAds(() => paid++, button, "Quests");
        Frames(1);
    }

    private void Watch()
    {
        while (Video != null)
            Frames(1, 0.05);
    }
}
