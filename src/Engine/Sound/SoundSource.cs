namespace Engine.Sound;

/// <summary>Plays one clip at a time. Any number of sources can play at once.</summary>
public sealed class SoundSource
{
    private SoundStream? stream;

    public SoundClip? Clip { get; set; }

    /// <summary>True to repeat the clip until <see cref="Stop"/>. Applies from the next <see cref="Play"/>.</summary>
    public bool Loop { get; set; }

    /// <summary>The sound ends when this node is destroyed. Without an owner it continues when the scene changes.</summary>
    public Node? Owner { get; set; }

    /// <summary>From 0 (silent) to 1 (as loud as the clip).</summary>
    public float Volume
    {
        get;
        set
        {
            field = value;
            if (stream != null)
                stream.Volume = value;
        }
    } = 1;

    /// <summary>
    /// Seconds of a fade between silence and full volume, when the sound is stopped or paused or its volume changes.
    /// </summary>
    public float Fade { get; init; } = 0.15f;

    /// <summary>True from <see cref="Play"/> until the clip's end or <see cref="Stop"/>, also during a pause.</summary>
    public bool IsPlaying => stream is { HasEnded: false, IsStopping: false };

    public bool IsPaused => stream is { Paused: true };

    /// <summary>Plays the clip from its start. What the source played before fades out.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null)
            return;
        stream = new SoundStream(Clip, Loop, Fade) { Volume = Volume, Owner = Owner };
        SoundOutput.Add(stream);
    }

    public void Pause()
    {
        if (stream != null)
            stream.Paused = true;
    }

    /// <summary>Continues after <see cref="Pause"/>.</summary>
    public void Resume()
    {
        if (stream != null)
            stream.Paused = false;
    }

    public void Stop()
    {
        if (stream != null)
            stream.IsStopping = true;
        stream = null;
    }
}
