using Engine;

namespace Game.Tests;

public class PopupManagerTests : EngineTest
{
    private const string Table = """
        <Screens minTimeLoading="0.2" darkening="Screens/Darkening">
          <Screen kind="MAIN" layout="test" />
          <Screen kind="SHOP" layout="test" recall="BUFFER" />
          <Screen kind="CLAN" layout="test" />
          <Screen kind="WIN" layout="test" recall="DELETE" />
          <Screen kind="BATTLE_INTERACTIVE" layout="test" recall="BUFFER" loading="true" />
          <Screen kind="QUESTS" layout="nowhere" />
          <Screen kind="ITEM_SCREEN" layout="test" recall="NONE" stacked="true" />
          <Dialog kind="ITEM_INFO" layout="test" recall="BUFFER" />
          <Dialog kind="GEM_INFO" layout="test" />
          <Dialog kind="GUIDE_DIALOG" layout="test" group="Guide" recall="BUFFER" />
          <Dialog kind="NO_INTERNET" layout="test" group="System" />
        </Screens>
        """;

    private static readonly List<string> Heard = [];
    private static readonly HashSet<PopupType> Waiting = [];
    private static Action<TestScreen>? whenLoading;
    private static Action<TestScreen>? whenShown;

    private readonly GameFiles files = new();
    private readonly Node scene;
    private readonly PopupManager manager;

    public PopupManagerTests()
    {
        Layouts.Use(typeof(Popup).Assembly, typeof(TestScreen).Assembly);
        Layouts.Use(name => name == "test" ? "<TestScreen inset='0'><Button click='closePopup(this)' /></TestScreen>"
            : Engine.Content.Read($"layouts/{name}.xml"));
        Heard.Clear();
        Waiting.Clear();
        whenLoading = whenShown = null;

        scene = Layouts.Read("scene", "<ScreenLayers><TestScreen name='Main' inset='0' active='false' /></ScreenLayers>")!.Create(Root);
        manager = PopupManager.Instance;
        manager.Construct(ScriptablePopupConfig.Parse(Table));
        manager.OpenFromScena(PopupType.MAIN, scene.FindBelow<Popup>());
        Frames(1);
        Heard.Clear();
    }

    public override void Dispose()
    {
        files.Dispose();
        base.Dispose();
    }

    /// <summary>A screen that records which of its methods are called.</summary>
    public class TestScreen : Popup
    {
        private PopupType kind;

        public override void OnLoad()
        {
            kind = GetPopupType();
            Heard.Add($"load {Name}");
            whenLoading?.Invoke(this);
            if (!Waiting.Contains(kind)) CompleteLoad();
        }

        public override void OnShow()
        {
            Heard.Add($"show {Name}");
            whenShown?.Invoke(this);
        }

        public override void OnUpdateData() => Heard.Add($"update {Name}");

        protected override void OnDestroy() => Heard.Add($"end {kind}");

        private string Name => kind + (popupData!.Get<OpenDataPopup>() is { } data ? " " + data.dataBuffer : "");
    }

    private bool InputLocked => scene.Child("LoaderLock")!.Active;

    [Fact]
    public void A_full_screen_and_the_dialog_opened_over_it_are_seen_and_the_rest_is_put_away_by_its_rule()
    {
        manager.Open(PopupType.SHOP);
        AssertSeen(PopupType.SHOP);
        manager.Open(PopupType.ITEM_INFO);
        AssertSeen(PopupType.SHOP, PopupType.ITEM_INFO);
        manager.Open(PopupType.GEM_INFO);
        AssertSeen(PopupType.SHOP, PopupType.GEM_INFO);
        manager.Open(PopupType.WIN);
        AssertSeen(PopupType.WIN);
        manager.Open(PopupType.CLAN);
        AssertSeen(PopupType.CLAN);
        AssertHeard(
            "load SHOP", "show SHOP", "load ITEM_INFO", "show ITEM_INFO", "load GEM_INFO", "end ITEM_INFO", "show GEM_INFO",
            "load WIN", "end SHOP", "show WIN", "load CLAN", "end WIN", "show CLAN");

        // The DELETE screen doesn't come back, the HIDE one keeps its state, and the BUFFER ones are loaded again, the uppermost
        // first.
        manager.ClosePopup(PopupType.CLAN);
        AssertSeen(PopupType.SHOP, PopupType.GEM_INFO);
        manager.ClosePopup(PopupType.GEM_INFO);
        AssertSeen(PopupType.SHOP, PopupType.ITEM_INFO);
        manager.ClosePopup(PopupType.SHOP);
        AssertSeen(PopupType.MAIN, PopupType.ITEM_INFO);
        AssertHeard(
            "load SHOP", "end CLAN", "show SHOP", "show GEM_INFO", "end GEM_INFO", "load ITEM_INFO", "show ITEM_INFO",
            "end SHOP", "show MAIN");
    }

    [Fact]
    public void A_higher_group_stays_above_whatever_is_opened_later()
    {
        manager.Open(PopupType.GUIDE_DIALOG);
        manager.Open(PopupType.ITEM_INFO);
        manager.Open(PopupType.CLAN);
        AssertSeen(PopupType.CLAN, PopupType.GUIDE_DIALOG);
        manager.ClosePopup(PopupType.GUIDE_DIALOG);
        AssertSeen(PopupType.CLAN);
    }

    [Fact]
    public void Kept_screens_load_first_then_the_dialog_then_the_screen_below_it()
    {
        manager.Open([PopupType.CLAN, PopupType.GEM_INFO, PopupType.SHOP, PopupType.ITEM_INFO]);
        AssertHeard("load CLAN", "load GEM_INFO", "load ITEM_INFO", "load SHOP", "show SHOP", "show ITEM_INFO");
    }

    [Fact]
    public void Opening_again_brings_new_data_and_keeps_the_place()
    {
        manager.Open(PopupType.SHOP, Data("a"));
        manager.Open(PopupType.SHOP);
        manager.Open(PopupType.SHOP, Data("b"));
        manager.Open(PopupType.CLAN);
        manager.Open(PopupType.SHOP, Data("c"));
        AssertSeen(PopupType.CLAN);
        manager.ClosePopup(PopupType.CLAN);
        AssertHeard("load SHOP a", "show SHOP a", "update SHOP b", "load CLAN", "end SHOP", "show CLAN", "load SHOP c", "end CLAN", "update SHOP c", "show SHOP c");
    }

    [Fact]
    public void A_preload_stacks_several_screens_of_a_kind_the_newest_first()
    {
        manager.OpenPreload(PopupType.ITEM_INFO, Data("first"));
        manager.OpenPreload(PopupType.ITEM_INFO, Data("second"));
        manager.ClosePopup(PopupType.ITEM_INFO);
        AssertHeard("load ITEM_INFO first", "show ITEM_INFO first", "load ITEM_INFO second", "end ITEM_INFO", "show ITEM_INFO second",
            "end ITEM_INFO", "load ITEM_INFO first", "show ITEM_INFO first");
    }

    [Fact]
    public void Rewards_wait_for_each_other_and_go_on_where_they_were()
    {
        manager.Open(PopupType.ITEM_SCREEN, Data("coins"));
        manager.Open(PopupType.ITEM_SCREEN, Data("chest"));
        manager.ClosePopup(PopupType.ITEM_SCREEN);
        AssertSeen(PopupType.ITEM_SCREEN);
        AssertHeard("load ITEM_SCREEN coins", "show ITEM_SCREEN coins", "load ITEM_SCREEN chest", "show ITEM_SCREEN chest", "end ITEM_SCREEN");

        // The end of one reward may lead to the next.
        var first = manager.GetPopup(PopupType.ITEM_SCREEN)!;
        manager.Open(PopupType.ITEM_SCREEN, Data("league"));
        first.Close();
        AssertHeard("load ITEM_SCREEN league", "show ITEM_SCREEN league", "end ITEM_SCREEN");
        AssertSeen(PopupType.ITEM_SCREEN);
    }

    [Fact]
    public void Of_screens_opened_together_only_those_appear_that_are_seen()
    {
        manager.OpenTogether(() =>
        {
            manager.Open(PopupType.CLAN);
            manager.CloseAll();
            manager.Open(PopupType.SHOP);
            manager.Open(PopupType.ITEM_INFO);
            manager.Open(PopupType.GUIDE_DIALOG);
        });
        AssertSeen(PopupType.SHOP, PopupType.GUIDE_DIALOG);
        manager.ClosePopup(PopupType.GUIDE_DIALOG);
        AssertHeard("load GUIDE_DIALOG", "load SHOP", "show SHOP", "show GUIDE_DIALOG", "end GUIDE_DIALOG", "load ITEM_INFO", "show ITEM_INFO");
    }

    [Fact]
    public void A_screen_opened_while_another_appears_is_shown_when_it_is_ready()
    {
        Waiting.Add(PopupType.GEM_INFO);
        whenShown = screen =>
        {
            if (screen.GetPopupType() == PopupType.CLAN) manager.Open(PopupType.GEM_INFO);
        };
        manager.Open(PopupType.CLAN);
        AssertSeen(PopupType.CLAN);
        AssertHeard("load CLAN", "show CLAN", "load GEM_INFO");
        Assert.True(InputLocked);
        manager.GetPopup(PopupType.GEM_INFO)!.CompleteLoad();
        AssertSeen(PopupType.CLAN, PopupType.GEM_INFO);
        AssertHeard("show GEM_INFO");
    }

    [Fact]
    public void An_answer_that_comes_too_late_for_its_screen_is_harmless()
    {
        Waiting.Add(PopupType.CLAN);
        var entry = manager.Open(PopupType.CLAN)!;
        manager.CloseAll();
        Frames(1);
        entry.FailLoad();
        AssertSeen(PopupType.MAIN);
        Assert.False(InputLocked);
        Assert.Empty(Problems);
    }

    [Fact]
    public void One_screen_loads_at_a_time_and_a_closed_one_is_seen_until_its_successor_is_ready()
    {
        Waiting.Add(PopupType.CLAN);
        manager.Open(PopupType.SHOP);
        manager.GetPopup(PopupType.SHOP)!.Close(PopupType.CLAN);
        manager.Open(PopupType.ITEM_INFO);
        Frames(60);
        AssertHeard("load SHOP", "show SHOP", "load CLAN");
        AssertSeen(PopupType.SHOP);
        Assert.True(InputLocked);

        manager.GetPopup(PopupType.CLAN)!.CompleteLoad();
        AssertHeard("load ITEM_INFO", "end SHOP", "show CLAN", "show ITEM_INFO");
        Assert.False(InputLocked);
    }

    [Fact]
    public void A_screen_may_close_itself_while_it_loads()
    {
        whenLoading = static screen =>
        {
            if (screen.GetPopupType() == PopupType.SHOP) screen.Close(PopupType.CLAN);
        };
        manager.Open(PopupType.SHOP);
        AssertSeen(PopupType.CLAN);
        Assert.Null(manager.GetDataPopup(PopupType.SHOP));
        Assert.DoesNotContain("show SHOP", Heard);
        Assert.False(InputLocked);
    }

    [Theory]
    [InlineData("the request failed")]
    [InlineData("nothing ever came")]
    [InlineData("the screen has a fault")]
    public void A_screen_that_cannot_load_is_closed_and_the_player_goes_on(string reason)
    {
        Waiting.Add(PopupType.SHOP);
        if (reason == "the screen has a fault") whenLoading = static _ => throw new InvalidOperationException("fault");
        manager.Open(PopupType.SHOP);
        if (reason == "the request failed") manager.GetLoadingPopup()!.FailLoad();
        if (reason == "nothing ever came") Frames(31, 1);

        AssertSeen(PopupType.MAIN);
        Assert.False(InputLocked);
        Assert.Null(manager.GetDataPopup(PopupType.SHOP));
        Assert.Contains("the screen SHOP could not be loaded", Problems);
    }

    [Fact]
    public void Until_there_is_something_to_see_the_loading_screen_stays_and_the_last_screen_leaves_the_main_one()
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
            if (screen.GetPopupType() == PopupType.CLAN) throw new InvalidOperationException("fault");
        };
        screens.Open(PopupType.CLAN);
        Frames(60);
        Assert.False(IsCovered());
        Assert.True(screens.GetPopup(PopupType.MAIN)!.Node.IsShown);
    }

    [Fact]
    public void A_missing_layout_or_row_is_reported_and_the_player_stays_where_he_is()
    {
        manager.Open(PopupType.CLAN);
        manager.Open(PopupType.QUESTS);
        Assert.Equal(JsonLocalization.Localize("Err.No_screen"), HintsController.Instance!.Node.FindBelow<Label>()?.Text);
        Assert.Null(manager.Open(PopupType.TOPSET));
        AssertSeen(PopupType.CLAN);
        Assert.False(InputLocked);
        Assert.Equal(["the screen QUESTS has no layout 'nowhere'", "the table of screens has no row for TOPSET"], Problems);
    }

    [Fact]
    public void Forced_screens_stand_outside_the_stack()
    {
        Waiting.Add(PopupType.CLAN);
        manager.Open(PopupType.CLAN);
        manager.OpenForce(PopupType.NO_INTERNET);
        manager.OpenForce(PopupType.NO_INTERNET, Data("again"));
        AssertHeard("load CLAN", "load NO_INTERNET", "show NO_INTERNET", "update NO_INTERNET again");

        manager.ClosePopup(PopupType.NO_INTERNET);
        manager.CloseAll();
        Assert.Null(manager.GetPopup<TestScreen>()!.popupData!.OpenData);
        manager.GetPopup(PopupType.NO_INTERNET)!.Close();
        Assert.Null(manager.GetPopup(PopupType.NO_INTERNET));
    }

    [Fact]
    public void Closing_all_leaves_the_scenes_own_screen_which_comes_back_unless_another_is_opened()
    {
        manager.Open(PopupType.CLAN);
        manager.Open(PopupType.ITEM_INFO);
        manager.CloseAll();
        manager.Open(PopupType.SHOP);
        Frames(2);
        AssertSeen(PopupType.SHOP);
        Assert.DoesNotContain("show MAIN", Heard);

        manager.CloseAll();
        Frames(2);
        AssertSeen(PopupType.MAIN);
        manager.ClosePopup(PopupType.MAIN);
        AssertSeen(PopupType.MAIN);
        Assert.False(InputLocked);
    }

    [Fact]
    public void The_loading_screen_stays_long_enough_to_be_seen()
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

    [Fact]
    public void A_tap_on_a_dialogs_button_closes_it_and_a_tap_beside_it_does_not_reach_the_screen_below()
    {
        manager.Open(PopupType.CLAN);
        manager.Open(PopupType.GEM_INFO);
        var dialog = manager.GetPopup(PopupType.GEM_INFO)!.Node;
        Assert.Equal("Darkening", dialog.Parent!.Name);
        Assert.Equal(dialog.Parent, Pointer.Find(new(300, 200))!.Node);
        dialog.FindBelow<Button>()!.Press();
        AssertSeen(PopupType.CLAN);
        Assert.False(dialog.Exists);
    }

    [Fact]
    public void The_games_own_table_has_one_row_for_each_kind()
    {
        ScriptablePopupConfig.Load();
        Assert.Empty(Problems);
    }

    private static OpenDataPopup Data(string text) => new() { dataBuffer = text };

    private void AssertSeen(params PopupType[] kinds) => Assert.Equal(
        kinds.Order(), scene.FindAllBelow<TestScreen>().Where(screen => screen.Node.IsShown).Select(screen => screen.GetPopupType()).Order());

    private static void AssertHeard(params string[] expected)
    {
        Assert.Equal(expected, Heard);
        Heard.Clear();
    }
}
