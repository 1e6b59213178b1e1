namespace Engine.Sound;

/// <summary>Plays one clip at a time. Any number of sources sound together.</summary>
public sealed class SoundSource
{
    private SoundStream? stream;

    public SoundClip? Clip { get; set; }

    /// <summary>Whether the next <see cref="Play"/> goes on until <see cref="Stop"/>.</summary>
    public bool Loop { get; set; }

    /// <summary>The node with which the sound ends; without one it goes on, whatever becomes of the scene.</summary>
    public Node? Owner { get; set; }

    /// <summary>0 is silence, 1 as loud as the clip.</summary>
    public float Volume
    {
        get;
        set
        {
            field = value;
            if (stream != null) stream.Volume = value;
        }
    } = 1;

    /// <summary>Seconds in which the sound goes and comes when it is cut short, paused or made louder.</summary>
    public float Fade { get; init; } = 0.15f;

    /// <summary>True from <see cref="Play"/> until the clip's end or <see cref="Stop"/>; a pause doesn't end it.</summary>
    public bool IsPlaying => stream is { Ended: false, Leaving: false };

    public bool IsPaused => stream is { Paused: true };

    /// <summary>Plays the clip from its start; what the source played before fades out.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null) return;
        stream = new SoundStream(Clip, Loop, Fade) { Volume = Volume, Owner = Owner };
        SoundOutput.Add(stream);
    }

    public void Pause()
    {
        if (stream != null) stream.Paused = true;
    }

    /// <summary>Goes on where <see cref="Pause"/> stopped.</summary>
    public void Resume()
    {
        if (stream != null) stream.Paused = false;
    }

    public void Stop()
    {
        if (stream != null) stream.Leaving = true;
        stream = null;
    }
}
