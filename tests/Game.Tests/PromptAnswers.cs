namespace Game.Tests;

/// <summary>
/// Waits for the answer to each request, so that the game gets it in the next frame, however fast the server is. A test then does
/// the same in each run.
/// </summary>
internal sealed class PromptAnswers(TestServer server) : DelegatingHandler(new SocketsHttpHandler { UseCookies = false })
{
    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
    {
        // The test itself may have to let the answer go, or start the server again.
        if (!server.AnswersAtOnce)
        {
            await Task.Yield();
            return await base.SendAsync(request, end);
        }
        var answer = Send(request, end);
        // Events come until the end of the game.
        if (answer.Content.Headers.ContentType?.MediaType != "text/event-stream")
            answer.Content.LoadIntoBufferAsync(end).GetAwaiter().GetResult();
        return answer;
    }
}
