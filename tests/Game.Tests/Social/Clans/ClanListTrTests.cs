using Engine;

namespace Game.Tests;

public class ClanListTrTests : ScreenTest
{
    [Theory]
    [InlineData("2", 1)]
    [InlineData("0", -1)]
    [InlineData("4", -1)]
    [InlineData("50+", -1)]
    public void Only_the_best_ranks_have_a_coloured_frame(string place, int frame)
    {
        var row = Row(1);
        row.place = place;
        Assert.Equal(frame, Array.FindIndex(row.colorFrames, node => node.Active));
        Assert.Equal(place, row.placeText!.Text);
    }

    [Fact]
    public void A_tap_on_a_clan_opens_its_screen()
    {
        Files.CopyConfiguration();
        var rows = Enumerable.Range(1, 5).Select(Row).ToList();
        Frames(2);
        Pictures.SaveAllShapes("clans/ranked");
        Tap(rows[1].clansListLi.Node);
        Assert.Equal(12, Screens.GetDataPopup(PopupType.ENEMY_CLAN_INFO)?.Get<EnemyClanInfoOpenData>()?.idClan);
        Assert.Empty(Problems);
    }

    private ClanListTr Row(int place)
    {
        var list = Scene.Find("Rows")
            ?? Layouts.Read("rows", "<Column name='Rows' left='40' right='40' top='40' gap='10' />")!.Create(Scene);
        var row = Layouts.Read("Social/Clans/row", "<ClanTopRow />")!.Create<ClanListTr>(list)!;
        row.clanData = new()
        {
            idx = place,
            id = 10 + place,
            name = "Horn & Söhne",
            users = 12,
            level = 9,
            power = 48200,
            bwins = 310,
            region = "DE",
            icon = ClanIcon.CreateRandom(),
        };
        return row;
    }
}
