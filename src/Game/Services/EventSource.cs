using System.Net.ServerSentEvents;

namespace Game;

/// <summary>
/// Hears what the server tells without having been asked. A broken connection is made again by itself; a server that
/// never tells anything is left in peace.
/// </summary>
public class EventSource : Component
{
    private const int RetryInterval = 3;

    private readonly CancellationTokenSource end = new();

    /// <summary>A message with its kind, "message" for most.</summary>
    public Signal<SseItem<string>> Heard { get; } = new();

    public string Address { get; set; } = "";

    protected override void OnStart() => Run(async steps =>
    {
        while (await steps.WaitFor(Http.Listen(Address, Heard.Invoke, end.Token))) await steps.RealSeconds(RetryInterval);
    });

    protected override void OnDestroy() => end.Cancel();
}
