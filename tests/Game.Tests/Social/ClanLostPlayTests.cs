using Engine;
using LocalServer;

namespace Game.Tests;

/// <summary>What members do for each other while the connection comes and goes: each deed is done, and done once.</summary>
public sealed class ClanLostPlayTests : PlayTest
{
    private const int ClanId = 123_456_789;

    private bool isCut;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_leader_does_each_thing_once(bool cut)
    {
        isCut = cut;
        var (friend, guest) = (0, 0);
        Play((player, store) =>
        {
            var now = (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds();
            (player.Clan, player.Wallet.coins, player.Energy.Count, player.Energy.Stamp) = (ClanId, 100, 10, now);
            (friend, guest) = (Add("Bo"), Add("Guest"));
            store.SetClan(friend, ClanId);
            var clan = store.Add(new Clan { Id = ClanId, Name = "Nibblers", Type = "private", Members = [new() { Id = player.Id, Rank = OwnClan.Leader }, new() { Id = friend }] });
            var room = new ClanRoom(store, new Pushes(), now);
            room.AskEnergy(clan, friend);
            room.AskToJoin(clan, guest);

            int Add(string name)
            {
                var other = store.PlayerOf(name, new Random(name.Length), 0);
                (other.Skin, other.Nick) = ("gorvin", name);
                return other.Id;
            }
        });
        Root.Add<ClanNews>();
        var home = Open<ClanPopup>(PopupType.CLAN);

        // Its button wants to see the main screen's energy first.
        Try(() => Requests.doRequest("clanClaimEnergy", "clans/energy_query"), () => home.chatPage.energy.timer.Node.Active);
        Try(() => home.Node.Find("ButtonGive"), () => AppData.coins == 100 + AppSettings.clans.clan_snd_enrg_coins);
        Try(() => home.Node.Find("ButtonAccept"), () => home.membersPage.users.Count == 3);
        Misc.showProfile(friend);
        Try(() => Header()?.buttonStatusUp, () => Header()!.buttonStatusDown.Active);
        Screens.ClosePopup(PopupType.CHARACTER);
        Frames(60);
        Misc.showProfile(guest);
        Try(() => Screens.GetPopup(PopupType.CONFIRM)?.Node.Find("ButtonYes") ?? Header()?.buttonKick, () => home.membersPage.users.Count == 2);

        var (clan, chat) = Read(static store => (store.FindClan(ClanId)!, store.ChatOf(store.FindClan(ClanId)!)));
        Assert.Equal([(AppData.myId, OwnClan.Leader), (friend, 1)], clan.Members.Select(static member => (member.Id, member.Rank)));
        Assert.Equal(["energy", "energy", "join", "req_a", "priv_u", "kick"], chat.Messages.Select(static message => message.Type));
        Assert.Equal([AppData.myId], chat.Messages[0].Givers);
        Assert.Equal(100 + AppSettings.clans.clan_snd_enrg_coins, Kept.Wallet.coins);

        EnemyProfileHeader? Header() => Screens.GetDataPopup(PopupType.CHARACTER) is { IsLoaded: true } ? ((CharactersController)Screens.GetPopup(PopupType.CHARACTER)!).enemyProfileHeader : null;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_clan_is_founded_and_paid_once(bool cut)
    {
        isCut = cut;
        Play(static player => player.Wallet.coins = 2 * AppSettings.clans.clan_creation_price);
        var screen = Open<ClanEditPopup>(PopupType.CLAN_EDIT);
        screen.nameInput.Type("Nibblers");
        // Else others come, whom he can't leave.
        screen.setClanType("private");
        Try(() => screen.buttonCreate.Node, static () => AppData.profileData.clan.id > 0);
        Assert.Equal(AppSettings.clans.clan_creation_price, Kept.Wallet.coins);
        Assert.Single(Read(static store => store.Search<Clan>("clan", "record ->> 'Name' = 'Nibblers'")));

        var home = Open<ClanPopup>(PopupType.CLAN);
        Try(() => Screens.GetPopup(PopupType.CONFIRM)?.Node.Find("ButtonYes") ?? home.Node.Find("ButtonLeave"), static () => AppData.profileData.clan.id == 0);
        Assert.Empty(Read(static store => store.Search<Clan>("clan", "record ->> 'Name' = 'Nibblers'")));
    }

    /// <summary>Taps while there is no connection, or while the answer gets lost, and then once more.</summary>
    private void Try(Func<Node?> button, Func<bool> isDone)
    {
        Until(() => button() != null, 1 / 60.0);
        Frames(60);
        Try(() =>
        {
            Tap(button()!);
            Frames(60);
            if (Screens.GetPopup(PopupType.CONFIRM) != null) Tap(button()!);
        }, isDone);
    }

    private void Try(Action ask, Func<bool> isDone)
    {
        if (isCut) Wire.Cut();
        else Wire.LosesAnswers = true;
        Received.Clear();
        ask();
        Until(() => isCut ? Screens.GetPopup(PopupType.NO_INTERNET) != null : Received.Exists(static answer => answer.name == "null"), 1 / 60.0);
        if (isCut) Wire.Mend();
        Wire.LosesAnswers = false;
        Frames(60);
        if (!isCut && !isDone()) ask();
        Until(isDone, () => 1 / 60.0, () => string.Join('\n', Received.Take(30).Select(static answer => $"{answer.name}: {answer.dataBuffer}")) + string.Join('\n', Problems));
        Frames(30);
    }
}
