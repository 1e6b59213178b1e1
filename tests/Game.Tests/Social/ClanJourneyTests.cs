namespace Game.Tests;

/// <summary>A player founds a clan, gets members and makes friends.</summary>
public sealed class ClanJourneyTests : JourneyTest
{
    private static ClanPopup Home => Root.FindAllBelow<ClanPopup>().Last();

    [Fact]
    public void A_clan_is_founded_comes_to_life_and_is_still_there_the_next_day()
    {
        StartWithPlayer(static player =>
        {
            SetLevelAndGear(player, 12);
            player.Nick = "Zoe";
            SetWallet(player, ("coins", AppSettings.clans.clan_creation_price));
            var now = NoonClock.Noon;
            (player.Energy.Count, player.Energy.Stamp, player.NextCompanion) = (10, now, now);
        });
        Tap("ButtonClan", "ButtonCreate");
        Tap("ButtonIcon", "Item_5", "TabPattern", "Item_3", "ClanIconPopup/ButtonSave");
        Tap("InputName");
        Root.FindAllBelow<ClanEditPopup>().Last().nameInput.Type("Nibblers");
        TapAndAwaitAnswer("clanCreate", "ClanEditPopup/ButtonCreate");
        Await(PopupType.CLAN);
        // The main screen doesn't appear in between.
        Assert.Single(ShownScreens, static screen => screen == "MAIN");
        var arms = Arms();
        Assert.StartsWith("1,5,3,", arms);

        TapAndAwaitAnswer("clanClaimEnergy", "ButtonAskEnergy");
        Await("somebody who gives her energy", static () => Home.chatPage.messages.Exists(HasGifts));
        Tap("ButtonMessage");
        Home.chatPage.input.field.Type("Hello everybody!");
        TapAndAwaitAnswer("sendMessage", "ButtonSend");
        var said = Home.chatPage.messages.First(static message => message.text == "Hello everybody!").id;
        Await("an answer", () => Home.chatPage.messages.Exists(
            message => message.id > said && message.type == "msg" && message.text.Contains("Zoe")));
        Pictures.SaveAllShapes("live/clan founded");

        Tap("TabMyClan");
        var friend = Home.membersPage.users.First(static user => user.id != AppData.myId).id;
        TapAndAwaitAnswer("clanStatusChange", $"Player_{friend}", "ButtonPromote");
        GoHome();
        TapAndAwaitAnswer("sendEnergyToFriend", "ButtonSocial", "ButtonSend");

        Restart();
        Tap("ButtonClan");
        Await(PopupType.CLAN);
        Assert.Equal((arms, "Nibblers"), (Arms(), Home.clanCard.data.name));
        Assert.Equal(1, Home.membersPage.users.Find(user => user.id == friend)!.priv_lvl);
        Assert.Contains(Home.chatPage.messages, message => message.id == said);
        Assert.Single(SavedPlayer.Gifts.SentTo);
        Assert.Empty(Problems);

        static string Arms() => Home.clanCard.data.icon;

        static bool HasGifts(ClanMessageData message) => message.type == "energy" && !message.text.StartsWith("0,");
    }
}
