using SDL;

namespace Engine.Sound;

/// <summary>The sound device, which mixes all that plays. Without one everything goes on silently.</summary>
public static unsafe class SoundOutput
{
    /// <summary>Leaves room for a few blows, a step and the music at the same moment.</summary>
    internal const float Headroom = 0.7f;

    private static readonly List<SoundStream> Streams = [];
    private static SDL_AudioDeviceID device;

    /// <summary>Holds all sounds, also those that begin meanwhile, until it is false again.</summary>
    public static bool Paused { get; set; }

    public static void Open()
    {
        // Asked for a card that isn't there, the system's library writes a page of complaints of its own.
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd")) SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio"u8);
        if (SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            device = SDL3.SDL_OpenAudioDevice(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device != 0) SDL3.SDL_SetAudioDeviceGain(device, Headroom);
        else Log.Warn($"There is no sound device, the game goes on silently: {SDL3.SDL_GetError()}");
    }

    /// <summary>Called once a frame, after the game's own work, so that new sounds are heard at once.</summary>
    /// <param name="elapsed">Real seconds since the last call.</param>
    public static void Update(double elapsed)
    {
        for (var i = Streams.Count - 1; i >= 0; i--)
        {
            if (Streams[i].Update(elapsed, device, Paused)) continue;
            Streams[i].Close();
            Streams.RemoveAt(i);
        }
    }

    /// <summary>Ends all sounds and gives the device back.</summary>
    public static void Close()
    {
        foreach (var stream in Streams) stream.Close();
        Streams.Clear();
        Paused = false;
        if (device == 0) return;
        SDL3.SDL_CloseAudioDevice(device);
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        device = default;
    }

    internal static void Add(SoundStream stream) => Streams.Add(stream);
}
