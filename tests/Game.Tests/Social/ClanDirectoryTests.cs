using Engine;

namespace Game.Tests;

public class ClanDirectoryTests : ServerTest
{
    private const string Clans = """
        {"clans_list":[
        {"id":11,"id_base":"K7Q2","name":"The Nibblers","descr":"We meet at night, we share our energy, and whoever falls asleep first pays for the snacks.","level":7,"icon":"1,4,3,#5e35b1,#ffb300","region":"DE","users":12,"power":184500,"bwins":9120,"type":"public","min_level":10,"online":4},
        {"id":12,"name":"<b>Bold</b> & {0}","level":12,"icon":"1,2,5,#107a95,#ff8000","region":"JP","users":19,"power":2845000,"bwins":128400,"type":"request","min_level":30},
        {"id":13,"name":"Die außerordentlich höflichen Donnerschildkröten","level":3,"icon":"1,7,1,#c62828,#ffffff","region":"BR","users":3,"power":9400,"bwins":210,"type":"public","online":1},
        {"id":14,"name":"夜の猫","level":21,"icon":"1,9,6,#2e7d32,#fdd835","region":"XX","users":20,"power":5120000,"bwins":731000,"type":"private","min_level":50,"online":17},
        {"id":15,"name":"Lab rats","level":1,"icon":"1,11,2,#455a64,#90a4ae","region":"US","users":1,"power":800,"bwins":2,"type":"public"},
        {"id":16,"name":"Sixth","users":2}]
        ,"invitations":[{"id":12,"name":"<b>Bold</b> & {0}","level":12,"icon":"1,2,5,#107a95,#ff8000","region":"JP","users":19,"power":2845000},{"id":14,"name":"夜の猫","level":21,"icon":"1,9,6,#2e7d32,#fdd835","users":20,"power":5120000}]}
        """;

    public ClanDirectoryTests()
    {
        AppData.profileData = new() { profile = { level = 12 } };
        Root.Add<ClanNews>();
        Server.Answer("//clans", Clans);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("German")]
    public void Look(string language)
    {
        JsonLocalization.Instance.switchLanguage(language);
        var popup = Open<ClansListPopup>(PopupType.CLANLIST);
        Pictures.SaveAllShapes("clans/directory-" + language);
        Assert.Empty(Problems);
    }
}
