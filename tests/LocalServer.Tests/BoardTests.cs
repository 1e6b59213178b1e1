namespace LocalServer.Tests;

public sealed class BoardTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("players");
    private readonly Random random = new(1);
    private Store store;

    public BoardTests()
    {
        AppSettings.Open(new DataFolder(Path.Combine(AppContext.BaseDirectory, "content", "static")));
        store = new Store(new DataFolder(folder.FullName));
    }

    public void Dispose()
    {
        store.Dispose();
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Thousands_stand_in_order_while_scores_change()
    {
        var scores = new Dictionary<int, int>();
        var board = store.Board("season", 7);
        for (var id = 1; id <= 5000; id++)
        {
            store.SetFace(id, new Face { Nick = $"Bot {id}" });
            // Many share a score.
            board.Set(id, scores[id] = random.Next(1000));
            store.Board("season", 6).Set(id, 1);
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
        store.Keep();
        // Forgotten with its request.
        board.Set(1, int.MaxValue);
        store.Forget();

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
            store.Board("day", day).Set(5, day);
        store.Board("other day", 1).Set(5, 1);
        store.Board("day", 3).ForgetOlder();
        Assert.Equal([null, 2, 3], new[] { 1, 2, 3 }.Select(day => store.Board("day", day).Score(5)));
        Assert.Equal(1, store.Board("other day", 1).Score(5));
    }

    [Fact]
    public void Lists_show_a_player_as_he_is_now()
    {
        var player = store.Begin(2_000_000, "", random, 0);
        store.Board("season").Set(player.Id, 10);
        store.Keep();
        store.FindPlayer(player.Id)!.Nick = "Renamed";
        store.Keep();
        Assert.Equal("Renamed", store.Board("season").Best(1).Single().Face.Nick);
    }
}
