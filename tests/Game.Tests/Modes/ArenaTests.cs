using Engine;

namespace Game.Tests;

/// <summary>The arena's screen, with answers written by the tests.</summary>
public class ArenaTests : ServerTest
{
    public ArenaTests() => Files.CopyConfiguration();

    [Theory]
    [InlineData("English", "")]
    [InlineData("German", " German")]
    public void The_screen_shows_the_way_to_the_next_league_and_the_chest(string language, string suffix)
    {
        JsonLocalization.Instance.Language = language;
        var states = new List<PopupStates>();
        var screen = ArenaController.Open()!;
        EventManager.StartListening("onPopupOpen", param => states.Add(((PopupEventParam)param!).state));
        screen.Init("""{"league":8,"cups":60,"cups_limit":150,"wins":4,"wins_limit":10,"chest":"arena_gold"}""");
        Frames(30);
        Pictures.SaveAllShapes("modes/arena" + suffix);
        Assert.Equal(("2", "3"), (screen.league.divisionText.Text, screen.nextLeague.divisionText.Text));
        Assert.Equal("60/150", screen.cupsBar.Child<Label>("Text")!.Text);
        Assert.Equal("4/10", screen.winsBar.Child<Label>("Text")!.Text);
        Assert.False(screen.nextLock.Active);

        Tap(screen.Node.Find("ButtonLeagues")!);
        Frames(30);
        Pictures.SaveAllShapes("modes/arena leagues" + suffix);
        var leagues = screen.Node.FindAllBelow<ArenaLeagueCard>().ToList();
        Assert.Equal(AppSettings.arena.max_league, leagues.Count);
        // Leagues show only rewards that can still be won. The last one leads to no other.
        var awards = leagues.ConvertAll(static card => card.awards.Children.Count);
        Assert.Equal((0, 1, 2, 0), (awards[6], awards[7], awards[18], awards[^1]));
        Assert.Equal("League_8", leagues.Single(static card => card.currentMark.Active).Node.Name);
        Tap(screen.Node.FindBelow<ArenaLeagues>()!.Node.Find("Back")!);
        Frames(5);
        Assert.Null(screen.Node.FindBelow<ArenaLeagues>());

        screen.Init("""{"league":22,"cups":900,"wins":0,"wins_limit":10,"chest":"arena_titan"}""");
        Frames(5);
        Pictures.SaveAllShapes("modes/arena highest" + suffix);
        Frames(20);
        Assert.Equal((true, false, false), (screen.nextLock.Active, screen.cupsBar.Active, screen.nextLeague.divisionPad.Active));
        Tap(screen.Node.Find("Back")!);
        Assert.False(screen.Exists);
        Assert.Equal([PopupStates.Show, PopupStates.Show, PopupStates.Close], states);
        Assert.Empty(Problems);
    }
}
