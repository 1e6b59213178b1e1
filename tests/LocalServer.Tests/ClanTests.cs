namespace LocalServer.Tests;

public class ClanTests : ServerTest
{
    [Fact]
    public async Task A_player_is_shown_with_his_clan_only_while_he_is_a_member()
    {
        var (me, other) = (await LogIn("mine"), await LogIn("other"));
        await Change(store =>
        {
            List<ClanMember> members = [new() { Id = me.Player, Rank = 3 }, new() { Id = other.Player }];
            store.Add(new Clan { Id = 7, Name = "Öfen", Icon = "1,2,3,#107a95,#ff8000", Members = members });
            foreach (var player in new[] { me, other })
                store.FindPlayer(player.Player)!.Clan = 7;
            store.FindPlayer(me.Player)!.Arena.Rival = other.Player;
        });
        Assert.Equal((7, "Öfen", 3), ReadClan((await me.Main()).clan));
        Assert.Equal((7, "Öfen", 3), ReadClan((await me.Ask<CharacterData>("hero/character")).clan!));
        Assert.Equal((7, "Öfen", 0), ReadClan(await LoadProfileOfOther()));
        Assert.Equal("1,2,3,#107a95,#ff8000", (await me.Ask<ArenaDuelData>("arena/join_duel")).players![1].clan.icon);
        await other.GetError("main/reset_profile");
        Assert.Equal((7, "Öfen", 0), ReadClan(await LoadProfileOfOther()));

        await Change(store => store.FindClan(7)!.Members.RemoveAt(1));
        Assert.Equal((0, "", 0), ReadClan(await LoadProfileOfOther()));
        await Change(store => store.DeleteClan(store.FindClan(7)!));
        Assert.Equal((0, "", 0), ReadClan((await me.Main()).clan));

        async Task<ClanProfileData> LoadProfileOfOther() =>
            (await me.Ask<CharacterData>("hero/user_profile", ("id", $"{other.Player}"))).clan!;

        static (int, string, int) ReadClan(ClanProfileData clan) => (clan.id, clan.name, clan.priv_lvl);

        async Task Change(Action<Store> change)
        {
            Restart(() =>
            {
                using var store = new Store(new DataFolder(Folder));
                change(store);
                store.Commit();
            });
            foreach (var player in new[] { me, other })
                player.Id = (await LogIn(player.Device)).Id;
        }
    }

    [Fact]
    public async Task A_player_without_a_clan_can_not_invite_others_to_one() =>
        Assert.Equal((int)ErrorCode.NoClanRights, await (await LogIn()).GetError("clans/invite", ("id", "7")));
}
