namespace Game.Tests;

public class EventHolderTests : IDisposable
{
    private sealed record News(string Text);

    private sealed record Rumour(string Text);

    private readonly List<string> heard = [];

    public void Dispose()
    {
        EventHolder<News>.Clear();
        EventHolder<Rumour>.Clear();
    }

    [Fact]
    public void The_last_record_is_kept_for_later_listeners()
    {
        Assert.Null(EventHolder<News>.GetLast());
        EventHolder<News>.Add(Hear, lastNotify: true);
        Assert.Empty(heard);

        EventHolder<News>.Send(new("old"));
        EventHolder<News>.Send(new("new"));
        EventHolder<News>.Remove();
        EventHolder<News>.Add(Hear, lastNotify: true);

        Assert.Equal(["old", "new", "new"], heard);
        Assert.Equal("new", EventHolder<News>.GetLast()!.Text);
    }

    [Fact]
    public void Each_type_has_its_own_listeners_and_its_own_last_record()
    {
        EventHolder<News>.Add(Hear);
        EventHolder<Rumour>.Send(new("psst"));
        Assert.Empty(heard);
        Assert.Null(EventHolder<News>.GetLast());
    }

    [Fact]
    public void Removing_takes_the_first_of_equal_actions()
    {
        EventHolder<News>.Add(Hear);
        EventHolder<News>.Add(Repeat);
        EventHolder<News>.Add(Hear);
        EventHolder<News>.Remove(Hear);
        EventHolder<News>.Send(new("a"));
        Assert.Equal(["a a", "a"], heard);
    }

    [Fact]
    public void An_action_may_remove_itself_send_again_or_fail()
    {
        EventHolder<News>.Add(Answer);
        EventHolder<News>.Add(_ => throw new InvalidOperationException());
        EventHolder<News>.Add(Hear);

        using var log = new LogLines();
        EventHolder<News>.Send(new("question"));

        Assert.Equal(["answer", "question"], heard);
        Assert.Equal(2, log.Lines.Count);

        static void Answer(News news)
        {
            EventHolder<News>.Remove(Answer);
            EventHolder<News>.Send(new("answer"));
        }
    }

    private void Hear(News news) => heard.Add(news.Text);

    private void Repeat(News news) => heard.Add($"{news.Text} {news.Text}");
}
