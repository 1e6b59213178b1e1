namespace LocalServer.Tests;

/// <summary>The tournament's groups, from joining to the award.</summary>
public class TourTests : ServerTest
{
    private static int Length => AppSettings.tournament2_leagues.items[0].exp_time;

    [Fact]
    public async Task Victories_are_medals_a_place_brings_cups_and_both_come_once()
    {
        var me = await Fighter("mine");
        Assert.Equal((0, 0), ((await me.Main()).tournament.place, (await Season()).ulist.Count));
        var group = await me.Ask<Tournament2Data>("tournament2/join_tour");
        Assert.Equal((AppSettings.tournament2.tour2_max_players, Length, 0), (group.ulist.Count, group.exp_time, group.wins));
        Assert.Equal((int)Code.Senseless, await me.Try("tournament2/join_tour"));
        // The group was made around him as he was.
        await Change(me, static player => player.Items.ForEach(static item => item.value *= 100));

        foreach (var rival in group.ulist.Where(member => member.id != me.Player).Select(member => $"{member.id}"))
        {
            Assert.Equal(rival, $"{(await me.Ask<ArenaDuelData>("tournament2/join_duel", ("id", rival))).players![1].id}");
            Assert.True((await me.Ask<BattleData>("battle/tournament", ("id", rival))).win);
            // Nobody is beaten twice, and for the try no energy is lost.
            var energy = (await me.Main()).profile.energy!.count;
            Assert.Equal((int)Code.NoSuchRival, await me.Try("battle/tournament", ("id", rival)));
            Assert.Equal(energy, (await me.Main()).profile.energy!.count);
        }
        group = await me.Ask<Tournament2Data>("tournament2/refresh");
        Assert.Equal((1, 14, me.Player), (group.place, group.wins, group.ulist[0].id));
        Assert.DoesNotContain(group.ulist, member => member.can_play);
        Assert.Equal((int)Code.Senseless, await me.Try("tournament2/take_award"));

        Pass(Length);
        Assert.Equal((1, 0, 14), ((await me.Main()).tournament is var sum ? (sum.place, sum.exp_time, sum.wins) : default));
        var award = await (me with { Word = "a" }).Ask<TournamentFinishAwardData>("tournament2/take_award");
        Assert.Equal((1, 14, 1, 4), (award.place, award.medals, award.new_level, award.new_medals));
        // Five more cups, twice bought, and used up once.
        Assert.Equal(Misc.getTournamentRatingByPlace(1) + 5, award.new_rating);
        Restart();
        me.Id = (await LogIn()).Id;
        Assert.Equal(Json.Write(award), Json.Write(await (me with { Word = "a" }).Ask<TournamentFinishAwardData>("tournament2/take_award")));
        Assert.Equal((int)Code.Senseless, await me.Try("tournament2/take_award"));
        var after = await Season();
        Assert.Equal((0, award.new_rating, 1), (after.ulist.Count, after.rating, after.season_level));
        Assert.Equal(1, (await me.Main()).o2store.Find(entry => entry.keyword == "tour_rating")!.var);

        Task<Tournament2Data> Season() => me.Ask<Tournament2Data>("tournament2");
    }

    private async Task<Session> Fighter(string device)
    {
        var me = await LogIn(device);
        await Change(me, player =>
        {
            player.Level = AppSettings.permits.lvl_tournament;
            player.Energy.Count = 1000;
            player.AddTickets("tour_rating:5", 2);
        });
        return me;
    }
}
