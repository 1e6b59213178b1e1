using Engine;

namespace Game.Tests;

/// <summary>What a server or the way to it can do wrong, and what the player gets to see of it.</summary>
public class BadServerTests : ServerTest
{
    private readonly TestClock clock = new();

    public BadServerTests() => Http.Clock = clock;

    private bool InputLocked => Scene.Child("ScreenLocker")!.Active || Scene.Child("LoaderLock")!.Active;

    public override void Dispose()
    {
        Http.Clock = TimeProvider.System;
        base.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_request_reaches_the_server_once_even_if_the_connection_closes_without_an_answer(bool hasForm)
    {
        Server.Answer("//hero/buy", "{}").Answer("//hero/buy", "", length: -1);
        for (var i = 1; i <= 2; i++)
        {
            Requests.doRequest("buy", "hero/buy", hasForm ? [] : null);
            Until(() => Received.Count == i);
        }
        Assert.Equal(["buy", "null"], Received.Select(answer => answer.name));
        Assert.Equal(2, Server.Count("//hero/buy"));
    }

    [Fact]
    public void An_endless_answer_is_not_waited_for()
    {
        Server.Answer("//quests", $$"""{"text":"{{new string('x', 5_000_000)}}"}""");
        Requests.doRequest("quests", "quests");
        Until(() => Received.Count == 1);
        Assert.Equal("null", Received[0].name);
    }

    [Fact]
    public void A_slow_download_goes_on_for_as_long_as_something_comes()
    {
        var file = Path.Combine(Files.Path, "bundle");
        Server.Answer("/b", "slow").Hold("/b");
        var (done, bytes) = (false, 0ul);
        Requests.DownloadFileRetry(file, Server.Address + "/b", () => done = true, count => bytes = count);
        for (var i = 1ul; i <= 4; i++)
        {
            Server.Go("/b", 1);
            Until(() => bytes == i);
            clock.Pass(20);
        }
        Until(() => done);
        Assert.Equal(("slow", 1), (File.ReadAllText(file), Server.Count("/b")));
    }

    [Fact]
    public void Who_falls_silent_in_the_middle_of_an_answer_keeps_nobody_waiting()
    {
        Server.Answer("//quests", "{}").Hold("//quests").Go("//quests", 1);
        Requests.doRequest("quests", "quests");
        Until(() => Server.Count("//quests") == 1);
        Assert.True(InputLocked);
        while (Received.Count == 0)
        {
            clock.Pass(31);
            Frames(1);
        }
        Assert.Equal("null", Received[0].name);
        Assert.False(InputLocked);
    }
}
