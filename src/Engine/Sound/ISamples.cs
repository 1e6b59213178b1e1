namespace Engine.Sound;

/// <summary>Reads a sound piece by piece.</summary>
internal interface ISamples
{
    /// <summary>The next samples, alternately for left and right; empty at the end.</summary>
    ReadOnlySpan<short> Next(bool loop);
}
