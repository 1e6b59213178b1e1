namespace LocalServer.Tests;

/// <summary>The players of the computer in their clans.</summary>
public sealed class CompanyTests : StoreTest
{
    [Fact]
    public void Clans_are_there_before_anybody_founds_one()
    {
        Neighbours.Settle(Store);
        Store.Keep();
        Neighbours.Settle(Store);
        var clans = Store.Search<Clan>("clan", "true");
        Assert.Equal(Neighbours.List.Count, clans.Count);
        foreach (var clan in clans)
        {
            Assert.InRange(clan.Members.Count, 5, 19);
            Assert.Single(clan.Members, member => member.Rank == Const.CLAN_OWNER);
            foreach (var hero in clan.Members.Select(member => Store.FindHero(member.Id)!))
                Assert.True(Store.ClanOf(hero).id == clan.Id && hero.Level >= clan.MinLevel, $"{hero.Nick} in {clan.Name}");
        }
        Assert.Equal(clans.Sum(clan => clan.Members.Count), clans.SelectMany(clan => clan.Members).DistinctBy(member => member.Id).Count());
        Assert.Contains(clans, clan => clan is { Type: "public", MinLevel: 0 });
        Assert.Equal("Harte Kruste", Chatter.Describe(clans.Find(clan => clan.Name == "Bread of Heroes")!, "DE").Split(',')[0]);
    }
}
