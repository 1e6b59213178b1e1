using System.Numerics;
using Engine.Sound;

namespace Engine.Tests.Sound;

public sealed class SoundFileTests : EngineTest
{
    private static readonly string Sounds = Path.Combine(AppContext.BaseDirectory, "content", "sounds");

    private readonly string folder = Directory.CreateTempSubdirectory("sounds-").FullName;

    public static TheoryData<string> Names() => new(Directory.EnumerateFiles(Sounds, "*.*", SearchOption.AllDirectories)
        .Where(file => Path.GetExtension(file) is ".sound" or ".music")
        .Select(file => Path.ChangeExtension(Path.GetRelativePath(Sounds, file), null).Replace('\\', '/')).Order());

    [Theory]
    [MemberData(nameof(Names))]
    public void Sounds_are_about_equally_loud_and_neither_clip_nor_click(string name)
    {
        var samples = Render(SoundClip.Load(Sounds, name)!);
        Recording.Save(name, samples);
        Frames(1);

        Assert.Empty(Problems);
        Assert.InRange(samples.Max(sample => Math.Abs((int)sample)), 0.1 * short.MaxValue, 0.95 * short.MaxValue);
        Assert.All([.. samples[..2], .. samples[^20..]], sample => Assert.InRange(sample, -50, 50));
        if (!name.Contains('/'))
            Assert.InRange(Loudness.Of(samples), -28, -14);
    }

    [Theory]
    [InlineData("sound", "sine\nsinus pitch 400", ":2: \"sinus\" is neither")]
    [InlineData("sound", "# nothing\n\nnoise low", ":3: something is missing")]
    [InlineData("sound", "sine decay short", ":1: \"short\" is not a number")]
    [InlineData("sound", "sine decay NaN", ":1: NaN is not between")]
    [InlineData("sound", "sine colour 3", ":1: a tone has no \"colour\"")]
    [InlineData("sound", "volume 1", "a sound needs a tone")]
    [InlineData("music", "player a Beep\npart P\na C4 . | C4 . . . . . . .", ":3: bar 1 has 2 steps, not 8")]
    [InlineData("music", "player a Beep\npart P\na H4 . . . . . . .", ":3: \"H4\" is not a note")]
    [InlineData("music", "player a Beep\npart P\na +", ":3: \"+\" is not a note")]
    [InlineData("music", "player a Missing", ":1: there is no instrument")]
    [InlineData("music", "player a Beep\npart P\nplay P", ":3: part \"P\" is empty")]
    [InlineData("music", "play P", ":1: there is no part \"P\"")]
    public void A_faulty_file_is_silent_and_logged_once(string kind, string text, string problem)
    {
        File.WriteAllText(Path.Combine(folder, "Beep.sound"), "sine");
        File.WriteAllText(Path.Combine(folder, "Broken." + kind), text);

        var clip = SoundClip.Load(folder, "Broken")!;

        Assert.Empty(Render(clip));
        Frames(1);
        Assert.Contains("Broken." + kind, Assert.Single(Problems));
        Assert.Contains(problem, Problems[0]);
    }

    [Fact]
    public void A_missing_sound_is_null_and_not_logged()
    {
        Assert.Null(SoundClip.Load(folder, "Music/None"));
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_score_is_played_as_it_is_written()
    {
        File.WriteAllText(Path.Combine(folder, "Beep.sound"), "sine hold 1");
        var path = Path.Combine(folder, "Song.music");
        File.WriteAllText(path, """
            tempo 60   # half a second for each step
            bar 4
            swing 0.6
            player beep Beep level 0.5
            part P
            beep  A4 - . a5+Bb3 | A4,A4 . . .
            beep  . . X .
            play P P
            """);

        var score = Score.Read(path, folder);

        Assert.Equal(8, score.Length, 3);
        Assert.Equal([0, 1, 1.6f, 1.6f, 2, 2.3f, 3, 4], score.Notes.Take(8).Select(note => MathF.Round(note.Start, 3)));
        Assert.Equal([(0.53f, 0.425f), (2, 0.234f)],
            score.Notes.Skip(2).Take(2).Select(note => (MathF.Round(note.Pitch, 2), MathF.Round(note.Level, 3))).Order());
        Assert.Equal(0.92f, score.Notes[0].Hold, 3);
        // The first beat of a bar is the loudest.
        Assert.Equal(0.55f, score.Notes[0].Level, 3);
    }

    [Fact]
    public void A_sound_is_computed_once_and_music_plays_without_allocating_memory()
    {
        var kick = SoundClip.Load(Sounds, "Hit_Kick")!;
        Assert.True(kick.Open().Next(false) == kick.Open().Next(false));
        var looped = kick.Open();
        Assert.True(looped.Next(true) == looped.Next(true));

        var path = Path.Combine(folder, "Song.music");
        File.WriteAllText(path, "");
        var song = SoundClip.Load(folder, "Song")!;
        // The score is read when it is played, as scores are long.
        File.WriteAllText(Path.Combine(folder, "Beep.sound"), "sine");
        File.WriteAllText(path, "tempo 300\nbar 2\nplayer a Beep pan -1\npart P\na C4 E4\nplay P");
        var samples = song.Open();
        Assert.NotEqual(0, Play());
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        int Play()
        {
            // The left channel.
            var loudest = 0;
            for (var i = 0; i < 50; i++)
                loudest = Math.Max(loudest, samples.Next(loop: true)[100]);
            return loudest;
        }
    }

    [Theory]
    [InlineData("sine", 110)]
    [InlineData("saw", 440)]
    [InlineData("pluck", 110)]
    [InlineData("pluck", 880)]
    // The pitch has fallen after a moment. The rest of the line is a comment.
    [InlineData("sine pitch 880 to 110 in 0.01 hold 0.5 #", 110)]
    public void A_wave_is_in_tune(string wave, double pitch)
    {
        File.WriteAllText(Path.Combine(folder, "Tone.sound"), $"{wave} pitch {pitch} hold 0.5 decay 0.5");
        var samples = Render(SoundClip.Load(folder, "Tone")!);

        var tenCents = Math.Pow(2, 10 / 1200.0);
        var strength = Strength(samples, pitch);
        Assert.True(strength > Strength(samples, pitch * tenCents) && strength > Strength(samples, pitch / tenCents));
    }

    public override void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    private static short[] Render(SoundClip clip)
    {
        var samples = new List<short>();
        var reader = clip.Open();
        for (var piece = reader.Next(false); !piece.IsEmpty; piece = reader.Next(false))
            samples.AddRange(piece);
        return samples.ToArray();
    }

    /// <summary>Strength of a frequency in the left channel.</summary>
    private static double Strength(short[] samples, double frequency)
    {
        var sum = Complex.Zero;
        for (var i = 0; i < samples.Length; i += 2)
            sum += Complex.FromPolarCoordinates(samples[i], Math.Tau * frequency * i / 2 / 44100);
        return sum.Magnitude;
    }
}
