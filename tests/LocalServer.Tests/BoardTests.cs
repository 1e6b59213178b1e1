namespace LocalServer.Tests;

public sealed class BoardTests : StoreTest
{
    private readonly Random random = new(1);

    [Fact]
    public void Thousands_stand_in_order_while_scores_change()
    {
        var scores = new Dictionary<int, int>();
        var board = Store.Board("season", 7);
        for (var id = 1; id <= 5000; id++)
        {
            Store.SetFace(id, new Face { Nick = $"Bot {id}" });
            // Many share a score.
            board.Set(id, scores[id] = random.Next(1000));
            Store.Board("season", 6).Set(id, 1);
        }
        for (var i = 0; i < 500; i++)
        {
            var id = random.Next(5000) + 1;
            if (i % 5 == 0)
            {
                board.Remove(id);
                scores.Remove(id);
                continue;
            }
            board.Add(id, i);
            scores[id] = scores.GetValueOrDefault(id) + i;
        }
        Store.Keep();
        // Forgotten with its request.
        board.Set(1, int.MaxValue);
        Store.Forget();

        var order = scores.OrderByDescending(score => score.Value).ThenByDescending(score => score.Key)
            .Select((score, place) => new Standing(place + 1, score.Key, score.Value, null!)).ToList();
        Assert.Equal(order.Count, board.Count);
        Equal(order[..100], board.Best(100));
        foreach (var place in new[] { 1, 3, 2500, order.Count })
        {
            Assert.Equal(place, board.Place(order[place - 1].Id));
            Equal(order[Math.Max(0, place - 6)..Math.Min(order.Count, place + 5)], board.Around(order[place - 1].Id, 5));
        }
        Assert.Null(board.Place(9999));
        Assert.Empty(board.Around(9999, 5));

        static void Equal(IEnumerable<Standing> expected, IEnumerable<Standing> actual) =>
            Assert.Equal(expected.Select(row => (row.Place, row.Id, row.Score, $"Bot {row.Id}")), actual.Select(row => (row.Place, row.Id, row.Score, row.Face.Nick)));
    }

    [Fact]
    public void The_last_period_stays_for_its_prizes()
    {
        for (var day = 1; day <= 3; day++)
            Store.Board("day", day).Set(5, day);
        Store.Board("other day", 1).Set(5, 1);
        Store.Board("day", 3).ForgetOlder();
        Assert.Equal([null, 2, 3], new[] { 1, 2, 3 }.Select(day => Store.Board("day", day).Score(5)));
        Assert.Equal(1, Store.Board("other day", 1).Score(5));
    }

    [Fact]
    public void Lists_show_a_player_as_he_is_now()
    {
        var player = Store.CreatePlayer(2_000_000, "", random, 0);
        Store.Board("season").Set(player.Id, 10);
        Store.Keep();
        Store.FindPlayer(player.Id)!.Nick = "Renamed";
        Store.Keep();
        Assert.Equal("Renamed", Store.Board("season").Best(1).Single().Face.Nick);
    }
}
