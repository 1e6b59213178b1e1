namespace Engine.Sound;

/// <summary>A sound or a piece of music for a <see cref="SoundSource"/>, made from a small text file.</summary>
public abstract class SoundClip
{
    internal const int Rate = 44100;

    internal SoundClip(string name) => Name = name;

    public string Name { get; }

    /// <summary>Seconds from the start until the last echo has faded.</summary>
    public abstract double Duration { get; }

    /// <summary>
    /// Loads NAME.sound (a recipe) or NAME.music (a score) from the folder; null if there is neither. A faulty file is logged
    /// and plays silence.
    /// </summary>
    public static SoundClip? Load(string folder, string name)
    {
        var sound = Path.Combine(folder, name + ".sound");
        var music = Path.Combine(folder, name + ".music");
        if (File.Exists(sound))
            return Read(name, () => Recipe.Read(sound)) is { } recipe ? new Effect(name, recipe) : new Silence(name);
        return File.Exists(music) ? new Music(name, new(ReadScore)) : null;

        Score ReadScore() => Read(name, () => Score.Read(music, folder)) ?? Score.Silence;
    }

    /// <summary>Computes short sounds before they are needed, on another thread.</summary>
    public static void Prepare(IEnumerable<SoundClip> clips)
    {
        var all = clips.ToArray();
        Task.Run(() => Array.ForEach(all, static clip => clip.Compute()));
    }

    /// <summary>Starts to read the sound from its beginning.</summary>
    internal abstract ISamples Open();

    /// <summary>Computes in advance what can be kept.</summary>
    internal virtual void Compute() { }

    private static T? Read<T>(string name, Func<T> file) where T : class
    {
        try
        {
            return file();
        }
        catch (Exception error) when (error is FormatException || Disk.IsFileError(error))
        {
            MainThread.Run(() => Log.Warn($"{name} can't be read and stays silent: {error.Message}"));
            return null;
        }
    }

    private sealed class Silence(string name) : SoundClip(name), ISamples
    {
        public override double Duration => 0;

        internal override ISamples Open() => this;

        public ReadOnlySpan<short> Next(bool loop) => [];
    }
}
