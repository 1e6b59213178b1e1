using Engine;

namespace Game.Tests;

/// <summary>How screens load, and what happens if they don't.</summary>
public partial class PopupManagerTests
{
    [Fact]
    public void Screens_that_stay_hidden_load_first_then_the_dialog_then_the_screen_below_it()
    {
        manager.Open([PopupType.CLAN, PopupType.GEM_INFO, PopupType.SHOP, PopupType.ITEM_INFO]);
        AssertCalls("load CLAN", "load GEM_INFO", "load ITEM_INFO", "load SHOP", "show SHOP", "show ITEM_INFO");
    }

    [Fact]
    public void Of_screens_opened_together_only_the_visible_ones_load()
    {
        manager.OpenTogether(() =>
        {
            manager.Open(PopupType.CLAN);
            manager.CloseAll();
            manager.Open(PopupType.SHOP);
            manager.Open(PopupType.ITEM_INFO);
            manager.Open(PopupType.GUIDE_DIALOG);
        });
        AssertVisible(PopupType.SHOP, PopupType.GUIDE_DIALOG);
        manager.ClosePopup(PopupType.GUIDE_DIALOG);
        AssertCalls(
            "load GUIDE_DIALOG", "load SHOP", "show SHOP", "show GUIDE_DIALOG", "end GUIDE_DIALOG", "load ITEM_INFO",
            "show ITEM_INFO");
    }

    [Fact]
    public void A_screen_opened_while_another_appears_is_shown_when_it_is_ready()
    {
        Waiting.Add(PopupType.GEM_INFO);
        whenShown = screen =>
        {
            if (screen.GetPopupType() == PopupType.CLAN)
                manager.Open(PopupType.GEM_INFO);
        };
        manager.Open(PopupType.CLAN);
        AssertVisible(PopupType.CLAN);
        AssertCalls("load CLAN", "show CLAN", "load GEM_INFO");
        Assert.True(InputLocked);
        manager.GetPopup(PopupType.GEM_INFO)!.CompleteLoad();
        AssertVisible(PopupType.CLAN, PopupType.GEM_INFO);
        AssertCalls("show GEM_INFO");
    }

    [Fact]
    public void A_failed_answer_for_a_closed_screen_is_ignored()
    {
        Waiting.Add(PopupType.CLAN);
        var entry = manager.Open(PopupType.CLAN)!;
        manager.CloseAll();
        Frames(1);
        entry.FailLoad();
        AssertVisible(PopupType.MAIN);
        Assert.False(InputLocked);
        Assert.Empty(Problems);
    }

    [Fact]
    public void One_screen_loads_at_a_time_and_a_closed_one_stays_visible_until_the_next_is_ready()
    {
        Waiting.Add(PopupType.CLAN);
        manager.Open(PopupType.SHOP);
        manager.GetPopup(PopupType.SHOP)!.Close(PopupType.CLAN);
        manager.Open(PopupType.ITEM_INFO);
        Frames(60);
        AssertCalls("load SHOP", "show SHOP", "load CLAN");
        AssertVisible(PopupType.SHOP);
        Assert.True(InputLocked);

        manager.GetPopup(PopupType.CLAN)!.CompleteLoad();
        AssertCalls("load ITEM_INFO", "end SHOP", "show CLAN", "show ITEM_INFO");
        Assert.False(InputLocked);
    }

    [Fact]
    public void A_screen_may_close_itself_while_it_loads()
    {
        whenLoading = static screen =>
        {
            if (screen.GetPopupType() == PopupType.SHOP)
                screen.Close(PopupType.CLAN);
        };
        manager.Open(PopupType.SHOP);
        AssertVisible(PopupType.CLAN);
        Assert.Null(manager.GetDataPopup(PopupType.SHOP));
        Assert.DoesNotContain("show SHOP", Calls);
        Assert.False(InputLocked);
    }

    [Theory]
    [InlineData("the request failed")]
    [InlineData("no answer came")]
    [InlineData("the screen has a fault")]
    public void A_screen_that_cannot_load_is_closed_and_input_is_unlocked(string reason)
    {
        Waiting.Add(PopupType.SHOP);
        if (reason == "the screen has a fault")
            whenLoading = static _ => throw new InvalidOperationException("fault");
        manager.Open(PopupType.SHOP);
        if (reason == "the request failed")
            manager.GetLoadingPopup()!.FailLoad();
        if (reason == "no answer came")
            Frames(31, 1);

        AssertVisible(PopupType.MAIN);
        Assert.False(InputLocked);
        Assert.Null(manager.GetDataPopup(PopupType.SHOP));
        Assert.Contains("the screen SHOP could not be loaded", Problems);
    }

    [Fact]
    public void The_loading_overlay_stays_until_a_full_screen_is_ready_and_a_failed_one_is_replaced_by_the_main_screen()
    {
        scene.Destroy();
        var empty = Layouts.Read("scene", "<ScreenLayers />")!.Create(Root);
        var screens = PopupManager.Instance;
        screens.Construct(ScriptablePopupConfig.Parse(Table));
        bool IsCovered() => empty.Child("Loading")!.Active && empty.Child("LoaderLock")!.Active;

        screens.OpenForce(PopupType.NO_INTERNET);
        screens.GetPopup(PopupType.NO_INTERNET)!.Close();
        screens.CloseAll();
        Frames(60);
        Assert.True(IsCovered());

        whenLoading = static screen =>
        {
            if (screen.GetPopupType() == PopupType.CLAN)
                throw new InvalidOperationException("fault");
        };
        screens.Open(PopupType.CLAN);
        Frames(60);
        Assert.False(IsCovered());
        Assert.True(screens.GetPopup(PopupType.MAIN)!.Node.IsShown);
    }

    [Fact]
    public void A_missing_layout_or_row_is_reported_and_the_current_screen_stays()
    {
        manager.Open(PopupType.CLAN);
        manager.Open(PopupType.QUESTS);
        Assert.Equal(JsonLocalization.Localize("Err.No_screen"), HintsController.Instance!.Node.FindBelow<Label>()?.Text);
        Assert.Null(manager.Open(PopupType.TOPSET));
        AssertVisible(PopupType.CLAN);
        Assert.False(InputLocked);
        Assert.Equal(["the screen QUESTS has no layout 'nowhere'", "the table of screens has no row for TOPSET"], Problems);
    }

    [Fact]
    public void The_loading_overlay_is_shown_for_a_minimum_time()
    {
        var cover = scene.Child("Loading")!;
        Frames(30);
        Assert.False(cover.Active);
        manager.Open(PopupType.BATTLE_INTERACTIVE);
        Frames(5);
        Assert.True(cover.Active && InputLocked && cover.Opacity == 1);
        Frames(30);
        Assert.False(cover.Active || InputLocked);
    }
}
