using System.Globalization;

namespace LocalServer.Tests;

/// <summary>The players of the computer in their clans.</summary>
public sealed class CompanyTests : StoreTest
{
    private const int Begin = 1_900_000_000;

    private readonly Pushes pushes = new();
    private readonly Random random = new(1);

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

    [Fact]
    public void A_month_brings_talk_but_no_echo()
    {
        var clan = Join(1);
        var said = new Dictionary<string, int>();
        var last = 0;
        for (var now = Begin; now < Begin + 31 * Days.Seconds; now += 4 * 3600)
        {
            Visit(now);
            if (now % Days.Seconds / 3600 == 18)
                new ClanRoom(Store, pushes, now).Say(clan, Me, OneOf("Hello!", "danke euch", "Any tips for a boss?", "I have a new hat", "lol", "gute nacht"));
            foreach (var message in Store.ChatOf(clan).Messages.Where(message => message.Id > last))
            {
                last = message.Id;
                Assert.InRange(message.Time, 1, now);
                if (message.Line.Length > 0)
                    Assert.True(said.TryAdd(message.Line[0], now), message.Line[0]);
                if (Environment.GetEnvironmentVariable("CHAT") is { } language)
                    Print(message, clan, language, now);
            }
        }
        Assert.InRange(said.Count, 200, 500);
    }

    private const int Me = 2_000_000;

    private string OneOf(params string[] texts) => texts[random.Next(texts.Length)];

    private Clan Join(int id)
    {
        Neighbours.Settle(Store);
        var player = Store.Begin(Me, "me", random, Begin);
        player.Nick = "Zoe";
        Visit(Begin, id);
        new ClanRoom(Store, pushes, Begin).Join(Store.FindClan(id)!, Me);
        return Store.FindClan(id)!;
    }

    private int Visit(int now, int named = 0) => Company.Visit(Store, Me, named, pushes, random, now);

    private void Print(ClanMessage message, Clan clan, string language, int now)
    {
        Store.FindPlayer(Me)!.Language = language;
        var sent = new ClanRoom(Store, pushes, now).Send(clan, message, Me);
        File.AppendAllText("/tmp/company/chat.txt", string.Create(CultureInfo.InvariantCulture, $"{DateTimeOffset.FromUnixTimeSeconds(message.Time):MM-dd HH:mm:ss} {sent.prf_nick} [{sent.type}] {sent.prf_nick_to} {sent.text}\n"));
    }
}
