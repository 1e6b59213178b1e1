namespace Engine.Sound;

/// <summary>A sound being read, piece by piece.</summary>
internal interface ISamples
{
    /// <summary>The next piece, as pairs of a left and a right sample; empty at the end.</summary>
    ReadOnlySpan<short> Next(bool loop);
}
