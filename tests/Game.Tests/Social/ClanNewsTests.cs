using Engine;

namespace Game.Tests;

public class ClanNewsTests : ScreenTest
{
    private readonly List<string> dots = [];

    public ClanNewsTests()
    {
        Layouts.Use(name => name.StartsWith("kit/") ? null : "<Popup inset='0' />");
        _ = new NetworkHandler();
        var controller = new Node("controller", Root);
        controller.Add<IndicatorsManager>();
        controller.Add<MainController>();
        controller.Add<ClanNews>();
        EventManager.StartListening("onIndicatorOn", dot =>
        {
            if (dot is IndicatorStateEventParam { name: "clan", isOn: true })
                dots.Add("clan");
        });
        Frames(2);
    }

    private static int LastMessage => LocalStorageController.settings.GetInt("ClanLastCmsId");

    [Fact]
    public void Pushes_before_the_profile_are_ignored()
    {
        Push("Clan_invitation", "");
        Assert.Empty(dots);
    }

    [Theory]
    [InlineData("Clan_message", """{"id":7}""", false, 1, 7)]
    [InlineData("Clan_message", """{"id":7}""", true, 0, 0)]
    [InlineData("Clan_data", """{"type":"energy","prf_id_to":99}""", false, 1, 0)]
    [InlineData("Clan_data", "not a record", false, 0, 0)]
    [InlineData("Other", "", false, 0, 0)]
    public void Pushes_light_the_red_dot_unless_the_clan_s_screen_is_open(
        string keyword, string text, bool clanIsOpen, int shown, int lastMessage)
    {
        LoadProfile(clan: 5);
        if (clanIsOpen)
            Screens.Open(PopupType.CLAN);
        Frames(2);
        Push(keyword, text);
        Assert.Equal((shown, lastMessage, true), (dots.Count, LastMessage, AppData.isNotificationsEnabled));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void An_invitation_lights_the_red_dot_unless_the_player_sees_it_in_the_list(bool listIsOpen, int shown)
    {
        LoadProfile(clan: 0);
        if (listIsOpen)
            Screens.Open(PopupType.CLANLIST);
        Frames(2);
        Push("Clan_invitation", "");
        Assert.Equal(shown, dots.Count);
    }

    [Fact]
    public void Only_new_messages_light_the_red_dot()
    {
        LoadProfile(clan: 5);
        Answer("fetchNewMessages", """{"messages":[{"id":9},{"id":8}]}""");
        Assert.Equal((1, 9), (dots.Count, LastMessage));
        Answer("fetchNewMessages", """{"messages":[{"id":9}]}""");
        Answer("fetchNewMessages", """{"messages":[]}""");
        Assert.Single(dots);
    }

    [Fact]
    public void An_expelled_player_has_no_clan_and_none_of_its_screens()
    {
        LoadProfile(clan: 5);
        Screens.Open([PopupType.CLAN, PopupType.CLAN_CHESTS]);
        Frames(2);
        Push("Clan_data", """{"type":"kick"}""");
        Assert.Equal(0, AppData.profileData.clan.id);
        Assert.Null(Screens.GetPopup(PopupType.CLAN));
        Assert.Null(Screens.GetPopup(PopupType.CLAN_CHESTS));

        Push("Clan_message", """{"type":"req_a"}""");
        Frames(2);
        Assert.NotNull(Screens.GetPopup(PopupType.CLANLIST));
    }

    [Theory]
    [InlineData(PopupType.CLANLIST, true)]
    [InlineData(PopupType.MINE_BATTLE, false)]
    public void A_new_member_sees_his_clan_at_once_unless_he_is_busy(PopupType where, bool seen)
    {
        LoadProfile(clan: 0);
        Screens.Open(where);
        Frames(2);
        Push("Clan_message", """{"type":"req_a","cln_id":3}""");
        Frames(2);
        Assert.Equal(3, AppData.profileData.clan.id);
        Assert.Equal((seen, !seen), (Screens.GetPopup(PopupType.CLAN) != null, Screens.GetPopup(where) != null));
        Assert.Equal(seen ? 0 : 1, dots.Count);
    }

    /// <summary>The clan in the profile as "id name rank", which listeners get exactly once; "" if nothing changes.</summary>
    [Theory]
    [InlineData(0, "clanJoin", """{"id":3}""", "3  0")]
    [InlineData(0, "clanJoin", """{"request":true}""", "")]
    [InlineData(0, "clanCreate", """{"id":3,"coins":70}""", "3  3")]
    [InlineData(0, "inviteToClanAction", """{"id":4,"accept":true}""", "4 Nibblers 0")]
    [InlineData(0, "inviteToClanAction", """{"id":4,"reject":true}""", "")]
    [InlineData(0, "clansData", """{"clans_list":[{"id":4}]}""", "")]
    [InlineData(0, "clansData", """{"id":4,"priv_lvl":1,"clan":{"id":4,"name":"Nibblers"}}""", "4 Nibblers 1")]
    [InlineData(5, "clansData", """{"clans_list":[{"id":4}]}""", "0  0")]
    [InlineData(5, "clanLeave", "{}", "")]
    [InlineData(5, "clanLeave", """{"destroy":true}""", "0  0")]
    [InlineData(5, "clanStatusChange", """{"priv_lvl":2}""", "")]
    [InlineData(5, "clanStatusChange", """{"priv_lvl":3}""", "5  2")]
    [InlineData(5, "fetchNewMessages", """{"messages":[{"id":8,"type":"priv_u","prf_id_to":7,"text":"{\"priv_lvl\":1}"},{"id":7,"type":"priv_u","prf_id_to":7,"text":"{\"priv_lvl\":2}"}]}""", "5  1")]
    [InlineData(5, "Clan_message", """{"id":8,"type":"priv_u","prf_id_to":7,"text":"{\"priv_lvl\":2}"}""", "5  2")]
    [InlineData(5, "Clan_message", """{"id":8,"type":"priv_u","prf_id_to":6,"text":"{\"priv_lvl\":2}"}""", "")]
    [InlineData(0, "Clan_message", """{"type":"req_a","cln_id":3}""", "3  0")]
    public void Joining_leaving_and_new_ranks_change_the_clan_in_the_profile(int clan, string name, string text, string told)
    {
        LoadProfile(clan);
        AppData.myId = 7;
        AppData.clanInvitations = [new() { id = 4, name = "Nibblers" }, new() { id = 6 }];
        var heard = new List<string>();
        EventHolder<ClanProfileData>.Add(news => heard.Add($"{news.id} {news.name} {news.priv_lvl}"));
        if (name.StartsWith("Clan_"))
            Push(name, text);
        else
            Answer(name, text);

        var own = AppData.profileData.clan;
        Assert.Equal(told, string.Join(';', heard));
        if (told.Length > 0)
            Assert.Equal(told, $"{own.id} {own.name} {own.priv_lvl}");
        else
            Assert.Equal(clan, own.id);
    }

    private static void LoadProfile(int clan)
    {
        var profile = new MainData { profile = new ProfileData { skin = "gorvin" }, clan = new ClanProfileData { id = clan } };
        Answer("profileData", Json.Write(profile));
        Frames(2);
    }

    private static void Push(string keyword, string text) =>
        EventManager.TriggerEvent("onClanNotification", new NotificationEventParam { keyword = keyword, dataStr = text });
}
