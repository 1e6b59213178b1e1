using Engine;
using SkiaSharp;

namespace Game.Tests;

public sealed class LeagueTests : IDisposable
{
    private readonly GameFiles files = new();

    public void Dispose() => files.Dispose();

    [Theory]
    [InlineData(0, "", 0)]
    [InlineData(5, "bronze", 5)]
    [InlineData(6, "silver", 1)]
    [InlineData(40, "gold", 30)]
    public void An_arena_league_belongs_to_a_group(int league, string name, int division)
    {
        var names = new SettingsArenaLeagues { bronze = 1, silver = 6, gold = 11 };

        Assert.Equal((name, division), (Misc.getArenaLeagueName(names, league), Misc.getArenaLeagueDivision(names, league)));
    }

    [Fact]
    public void An_arena_league_s_values_lie_on_a_line_and_the_last_one_repeats()
    {
        var arena = new SettingsArena
        {
            min_league = 1,
            max_league = 36,
            min_level = 5,
            max_level = 75,
            min_coins = 10,
            max_coins = 360,
            titan_cups = 9,
            coins_jump = [new() { lvl = 1, val = 10 }, new() { lvl = 5, val = 20 }],
            tal_pts_jump = [new() { lvl = 6, val = 3 }],
        };

        var sixth = Misc.arenaLeagueVars_(arena, 6, true);
        var last = Misc.arenaLeagueVars_(arena, 36, true);
        var firstTimeInLast = Misc.arenaLeagueVars_(arena, 36, false);

        Assert.Equal((15, 60, 80, 3), (sixth.level, sixth.win_coins, sixth.jump_coins, sixth.jump_tal_pts));
        Assert.Equal((75, 0, 9), (last.level, last.jump_coins, last.jump_cups));
        Assert.Equal((680, 0), (firstTimeInLast.jump_coins, firstTimeInLast.jump_cups));
    }

    [Fact]
    public void Tournament_leagues_of_one_name_are_numbered()
    {
        files.Write("tournament2_leagues", """
            {"items": [{"league": 1, "name": "bronze"}, {"league": 2, "name": "bronze", "jump_rating": 100},
                       {"league": 3, "name": "bronze", "jump_rating": 300}, {"league": 4, "name": "silver", "jump_rating": 400},
                       {"league": 5, "name": "silver", "jump_rating": 500}, {"league": 6, "name": "legend", "jump_rating": 600}]}
            """);

        Assert.Equal(["1", "2", "3", "1", "2", "", ""], Enumerable.Range(1, 7).Select(Misc.getTournamentLeagueDivision));
        Assert.Equal("2", Misc.getTournamentLeagueData(2, true)!.division);
    }

    [Theory]
    [InlineData(150, 2, 25)]
    [InlineData(50, 2, 0)]
    [InlineData(900, 2, 100)]
    [InlineData(0, 3, 100)] // the highest
    [InlineData(0, 0, 0)] // not in a league yet
    public void A_league_s_bar_fills_up_to_the_next_one(int rating, int league, float percent)
    {
        files.Write("tournament2_leagues", """
            {"items": [{"league": 1}, {"league": 2, "jump_rating": 100}, {"league": 3, "jump_rating": 300}]}
            """);
        var bar = new Node("Bar");
        var fill = new Node("Fill", new Node("Track", bar));

        Misc.setLeagueProgress(bar, rating, league);

        Assert.Equal(100 - percent, fill.Right!.Value.Value);
    }

    [Theory]
    [InlineData(0, 50, "#010101")]
    [InlineData(2, 30, "#020202")]
    [InlineData(5, 0, "#FFFFFF")]
    [InlineData(40, 5, "#040404")]
    public void A_rank_earns_the_cups_of_the_last_row_up_to_it(int place, int rating, string color)
    {
        files.Write("tournament2", """
            {"tour2_rating_by_place": [
                {"place": 1, "rating": "50", "color": "#010101"}, {"place": "2", "rating": "30", "color": "#020202"},
                {"place": "3", "rating": "0", "color": "#030303"}, {"place": "10", "rating": "5", "color": "#040404"}]}
            """);

        Assert.Equal(rating, Misc.getTournamentRatingByPlace(place));
        Assert.Equal(SKColor.Parse(color), Misc.getTournamentColorByPlace(place));
    }
}
