using Engine;

namespace Game.Tests;

public class TournamentTests : ServerTest
{
    private const int Me = 7;

    private Tournament2Popup screen = null!;

    public TournamentTests()
    {
        Files.WriteAll();
        Root.Add<IndicatorsManager>();
        AppData.myId = Me;
        AppData.profileData = new() { profile = { id = Me, level = 21, skin = "gorvin", league = 6, rating = 810 } };
    }

    [Fact]
    public void Opens()
    {
        Server.Answer("//tournament2", """{"season":3,"season_exp":900000,"league":6,"rating":810,"season_level":4}""");
        screen = Open<Tournament2Popup>(PopupType.TOURNAMENT);
        Pictures.Save("tournament/empty");
        Assert.Empty(Problems);
    }
}
