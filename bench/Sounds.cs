using System.Diagnostics;
using Engine;
using Engine.Sound;

namespace Bench;

/// <summary>Time that a frame spends on the first play of a sound, and on playing music.</summary>
internal static class Sounds
{
    private const int Frames = 300;

    public static void Measure()
    {
        SoundOutput.Open();
        var folder = Path.Combine(Content.Folder, "sounds");
        // The first sound also opens the audio system, which happens at the game's start.
        Play(SoundClip.Load(folder, "Click_Btn")!);
        Canvas.Report("music begins", Time(() => Play(SoundClip.Load(folder, "Music/Music_main")!)), "ms of the frame");
        var frames = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            Thread.Sleep(10);
            frames[i] = Time(static () => SoundOutput.Update(0.01));
        }
        Canvas.Report("music, slowest", frames.Max(), "ms of the frame");

        var first = Config.getPreloadedGameSouns().Select(name => Time(() => Play(SoundClip.Load(folder, name)!))).ToArray();
        Canvas.Report("first play of a sound, median", Canvas.Median(first), "ms of the frame");
        Canvas.Report("first play of a sound, slowest", first.Max(), "ms of the frame");
        SoundOutput.Close();
    }

    private static void Play(SoundClip clip)
    {
        new SoundSource { Clip = clip, Loop = clip.Name.StartsWith("Music") }.Play();
        SoundOutput.Update(0);
    }

    private static double Time(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
