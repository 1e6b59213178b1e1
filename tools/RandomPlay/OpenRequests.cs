using System.Diagnostics;
using System.Diagnostics.Metrics;

namespace RandomPlay;

/// <summary>Tells whether the game waits for answers, also in the background.</summary>
internal sealed class OpenRequests : IDisposable
{
    /// <summary>The runtime counts a request as done when the answer begins. The rest of it follows within this time.</summary>
    private static readonly TimeSpan RestOfAnswer = TimeSpan.FromMilliseconds(8);

    private readonly MeterListener meter = new();
    private long count, lastChange;

    public OpenRequests()
    {
        meter.InstrumentPublished = static (instrument, meter) =>
        {
            if (instrument.Name == "http.client.active_requests")
                meter.EnableMeasurementEvents(instrument);
        };
        meter.SetMeasurementEventCallback<long>((_, change, _, _) =>
        {
            Interlocked.Add(ref count, change);
            Volatile.Write(ref lastChange, Stopwatch.GetTimestamp());
        });
        meter.Start();
    }

    public bool Any =>
        Volatile.Read(ref count) > 0 || Stopwatch.GetElapsedTime(Volatile.Read(ref lastChange)) < RestOfAnswer;

    public void Dispose() => meter.Dispose();
}
