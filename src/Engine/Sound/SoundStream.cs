using SDL;

namespace Engine.Sound;

/// <summary>
/// A clip on its way to the device. Its place in time follows the game's clock and not the device, so that a
/// sound ends on time on a machine without one.
/// </summary>
internal sealed unsafe class SoundStream(SoundClip clip, bool loop)
{
    /// <summary>Seconds in which a sound goes and comes when it is cut short, paused or made louder.</summary>
    private const float Fade = 0.15f;

    /// <summary>Seconds that the device may lag behind the clock.</summary>
    private const double Lag = 0.3;

    /// <summary>Seconds of music made in advance, so that a slow frame leaves no gap.</summary>
    private const double Ahead = 1.5;

    private ISamples? samples;
    private SDL_AudioStream* stream;
    private bool started, bound;
    private double seconds;
    private float gain;

    public float Volume { get; set; }

    public bool Paused { get; set; }

    /// <summary>Set to let it fade out and go.</summary>
    public bool Leaving { get; set; }

    public bool Ended => !loop && seconds >= clip.Duration;

    /// <summary>Goes on by one frame; false when the stream is no longer needed.</summary>
    public bool Update(double elapsed, SDL_AudioDeviceID device, bool allPaused)
    {
        var quiet = Paused || Leaving || allPaused;
        var wanted = quiet ? 0 : Volume;
        if (started)
        {
            var change = (float)elapsed / Fade;
            gain = Math.Clamp(wanted, gain - change, gain + change);
        }
        else
        {
            gain = wanted;
        }

        if (quiet && gain == 0)
        {
            if (bound) SDL3.SDL_UnbindAudioStream(stream);
            bound = false;
            return !Leaving;
        }
        if (started) seconds += elapsed;
        started = true;
        if (device != 0) Feed(device);
        return loop || seconds < clip.Duration + Lag;
    }

    public void Close()
    {
        if (stream != null) SDL3.SDL_DestroyAudioStream(stream);
        stream = null;
    }

    private void Feed(SDL_AudioDeviceID device)
    {
        if (stream == null)
        {
            var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_S16, channels = 2, freq = SoundClip.Rate };
            stream = SDL3.SDL_CreateAudioStream(&format, &format);
        }
        samples ??= clip.Open();
        // The first pieces are few, so that the frame in which music begins is not a slow one.
        var ahead = (int)(Math.Min(Ahead, 0.25 + 2 * seconds) * SoundClip.Rate) * 2 * sizeof(short);
        while (SDL3.SDL_GetAudioStreamQueued(stream) < ahead)
        {
            var piece = samples.Next(loop);
            if (piece.IsEmpty || !Put(piece))
            {
                SDL3.SDL_FlushAudioStream(stream);
                break;
            }
        }
        SDL3.SDL_SetAudioStreamGain(stream, gain);
        if (!bound) bound = SDL3.SDL_BindAudioStream(device, stream);
    }

    private bool Put(ReadOnlySpan<short> piece)
    {
        fixed (short* data = piece) return SDL3.SDL_PutAudioStreamData(stream, (IntPtr)data, piece.Length * sizeof(short));
    }
}
