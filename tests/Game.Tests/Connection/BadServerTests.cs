namespace Game.Tests;

/// <summary>What a server or the way to it can do wrong, and what the player gets to see of it.</summary>
public class BadServerTests : ServerTest
{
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
}
