using System.Net.ServerSentEvents;

namespace Client;

/// <summary>
/// Receives events that the server sends without a request. A broken connection is renewed automatically; a server that doesn't
/// support events isn't asked again.
/// </summary>
public class EventSource : Component
{
    private const int RetrySeconds = 3;

    private readonly CancellationTokenSource end = new();

    /// <summary>A message and its type, mostly "message".</summary>
    public Signal<SseItem<string>> Received { get; } = new();

    public string Address { get; set; } = "";

    protected override void OnStart() => Run(async steps =>
    {
        while (await steps.WaitFor(Http.Listen(Address, Received.Invoke, end.Token)))
            await steps.RealSeconds(RetrySeconds);
    });

    protected override void OnDestroy() => end.Cancel();
}
