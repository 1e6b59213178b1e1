using Engine;

namespace Game.Tests;

/// <summary>The clan's home and its chat, tapped and typed into, on a server whose answers the test writes.</summary>
public class ClanChatTests : ServerTest
{
    private const string Members = """
        [{"id":1,"nick":"Zog","skin":"gorvin","priv_lvl":3,"online":[1,0]},{"id":2,"nick":"Bramble","skin":"gorvin_f","priv_lvl":2,"online":[1,0]},
        {"id":3,"nick":"Old Tusk","skin":"gorvin","priv_lvl":1},{"id":4,"nick":"<size=99>{0}","skin":"none such"}]
        """;

    public ClanChatTests()
    {
        Files.WriteAll();
        AppSettings.Open(LocalStorageController.folder);
        AppData.profileData = new() { profile = new() { id = 1, nick = "Zog", skin = "gorvin" } };
        AppData.myId = 1;
        OwnClan.Join(5, OwnClan.Leader);
    }

    [Fact]
    public void Look()
    {
        OpenClan("""
            {"id":19,"prf_id":2,"type":"msg","text":"Good night, everybody. Don't let the cockroaches bite.","uptime":20},
            {"id":18,"prf_id":1,"type":"msg","text":"On my way!","uptime":70},
            {"id":17,"prf_id":3,"type":"energy","text":"3,10","uptime":100},
            {"id":16,"prf_id":1,"type":"energy","text":"3,10","uptime":150},
            {"id":15,"prf_id":9,"prf_nick":"Newcomer","type":"req","uptime":300},
            {"id":14,"prf_id":2,"prf_id_to":3,"type":"priv_u","text":"{\"priv_lvl\":1}","uptime":4000},
            {"id":13,"prf_id":4,"type":"msg","text":"<b>{0}</b> \\n สวัสดีครับวันนี้อากาศดีมากเลยนะทุกคนมาสู้กันเถอะ こんにちは皆さん、今日も戦いましょう！ مرحبا بالجميع Aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa","uptime":90000},
            {"id":12,"prf_id":2,"type":"msg","text":"A boss has beaten me three times now. I have begun to take it personally, and so has he: he waved.","uptime":90000},
            {"id":11,"prf_id":3,"type":"join","uptime":900000}
            """);
        Pictures.SaveAllShapes("clans/chat");
        var list = Scene.Below<ChatColumn>()!.list;
        list.Offset = 0;
        Frames(3);
        Pictures.SaveAllShapes("clans/chat up");
        Assert.Empty(Problems);
    }

    private ClanPopup OpenClan(string messages)
    {
        Server.Answer("//clans", $$"""{"id":5,"priv_lvl":3,"clan":{"id":5,"name":"Nibblers & Sons","icon":"1,3,2,#3D9BFF,#FFD34E","region":"DE","users":4,"online":2,"power":81234,"bwins":5123},"users":{{Members}},"messages":[{{messages}}]}""");
        return Open<ClanPopup>(PopupType.CLAN);
    }
}
