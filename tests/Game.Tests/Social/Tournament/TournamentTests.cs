using Engine;

namespace Game.Tests;

public class TournamentTests : ServerTest
{
    private const int Me = 900;

    private static readonly string[] names =
    [
        "Granny Thunder", "Turbo Toad", "<i>Bo</i> {0}", "คุณยายสายฟ้าผู้ยิ่งใหญ่", "Captain Pickle", "Lady Waffle", "Zog", "Professor Bumblebee",
        "Muffin", "Old Rust", "Kapitän Blaubär", "Nightingale", "Bob", "Snorri", "Pixel",
    ];

    private Tournament2Popup screen = null!;

    public TournamentTests()
    {
        Files.WriteAll();
        Root.Add<IndicatorsManager>();
        AppData.myId = Me;
        AppData.profileData = new() { profile = { id = Me, level = 21, skin = "gorvin", league = 6, rating = 810 } };
    }

    /// <summary>A season as the server tells it; the others of the tour have won 14, 13, 12 times and so on.</summary>
    private static string Season(int place = 0, int left = 4000, int wins = 0) => Json.Write(new Tournament2Data
    {
        season = 3,
        season_exp = 900000,
        league = 6,
        rating = 810,
        season_level = 4,
        season_medals = 6,
        rewards_common = "1,2,3,4",
        exp_time = left,
        ulist = place == 0 ? [] : Group(place, wins),
    });

    private static List<TournamentDataItem> Group(int place, int wins) => [.. Enumerable.Range(1, 15).Select(number => number == place
        ? new TournamentDataItem { id = Me, nick = names[14], country = "DE", wins = wins }
        : new TournamentDataItem
        {
            id = number,
            nick = names[number - 1],
            country = number % 2 == 0 ? "US" : "TH",
            wins = 15 - number,
            can_play = number % 4 != 0,
            cln_id = number % 3 == 0 ? 5 : 0,
            cln_name = "The <b>Nibblers</b>",
            cln_icon = "1,4,3,#5e35b1,#ffb300",
        })];

    [Theory]
    [InlineData("English")]
    [InlineData("German")]
    public void The_screens_look_right_in_every_window(string language)
    {
        JsonLocalization.Instance.Language = language;
        Server.Answer("//tournament2", Season());
        screen = Open<Tournament2Popup>(PopupType.TOURNAMENT);
        Look("join", Season());
        Look("tour", Season(place: 9, wins: 5));
        Look("leader", Season(place: 1, wins: 14));
        Look("over", Season(place: 2, wins: 13, left: 0));
        Look("over, last", Season(place: 15, left: 0));
        Tap(screen.Node.Find("TabLeagues")!);
        Frames(30);
        Pictures.SaveAllShapes($"tournament/leagues {language}");
        Open<TournamentNewLeaguePopup>(PopupType.TOURNAMENT_NEW_LEAGUE, new TournamentNewLeagueOpenData { league = 7 });
        Frames(48, 1 / 60.0);
        Pictures.Save($"tournament/new league bursts {language}");
        Frames(120, 1 / 60.0);
        Pictures.SaveAllShapes($"tournament/new league {language}");
        Assert.Empty(Problems);

        void Look(string name, string season)
        {
            Answer("tournamentData", season);
            Frames(60, 1 / 60.0);
            Pictures.SaveAllShapes($"tournament/{name} {language}");
        }
    }
}
