using Engine;
using LocalServer;

namespace Game.Tests;

/// <summary>The season's track on the game's own server: what a player takes, buys and finds at its end.</summary>
public sealed class SeasonTrackTests : PlayTest
{
    private static int End => AppSettings.tournament2.tour2_sr_max_level;

    private Tournament2Popup Tournament => Screens.GetPopup<Tournament2Popup>()!;

    [Theory]
    [InlineData("English")]
    [InlineData("German")]
    public void Looks(string language)
    {
        Begin(player =>
        {
            (player.Season.Level, player.Season.Medals, player.Season.Rating) = (6, 4, 810);
            player.Season.Claims.Take("common", "1");
            player.Season.Claims.Take("common", "2");
        });
        JsonLocalization.Instance.switchLanguage(language);
        Visit("TabAwards");
        Pictures.SaveAllShapes($"tournament/track {language}");
        Press("ButtonSeasonPass");
        Pictures.SaveAllShapes($"tournament/pass {language}");
        Press("ButtonActivate");
        Frames(90);
        Pictures.Save($"tournament/pass got {language}");
        Assert.Empty(Problems);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("German")]
    public void Ends(string language)
    {
        Begin(player =>
        {
            player.Season.Rating = 430;
            player.LastSeason = new() { Level = End + 4, Medals = 3, Rating = 1250 };
        });
        JsonLocalization.Instance.switchLanguage(language);
        Open<Tournament2Popup>(PopupType.TOURNAMENT);
        Until(() => Screens.GetPopup<TournamentSeasonFinishPopup>() != null, 1 / 60.0);
        Frames(60);
        Pictures.SaveAllShapes($"tournament/season end {language}");
        Press("ButtonContinue");
        Until(() => Screens.GetPopup<TournamentFinalPassPopup>() != null, 1 / 60.0);
        Frames(40);
        Pictures.SaveAllShapes($"tournament/final pass {language}");
        Press("ButtonNext");
        Frames(90);
        Pictures.SaveAllShapes($"tournament/last awards {language}");
        // The wider windows have moved it.
        var track = Screens.GetPopup<PrevSeasonAwardsPopup>()!.Node.Below<TournamentPageAwards>()!.track;
        track.Offset = track.End;
        Pictures.Save($"tournament/bank {language}");
        Assert.Empty(Problems);
    }

    private void Begin(Action<Player> prepare)
    {
        Root.Add<IndicatorsManager>();
        Play(player =>
        {
            player.Level = 21;
            player.Wallet.ruby = 500;
            prepare(player);
        });
    }

    private void Visit(string tab)
    {
        Open<Tournament2Popup>(PopupType.TOURNAMENT);
        Frames(20);
        Press(tab);
        Frames(40);
    }

    private void Press(string name)
    {
        Tap(Root.Find(name) ?? throw new InvalidOperationException($"no {name}"));
        Frames(40);
    }
}
