using Engine.Sound;

namespace Engine.Tests.Sound;

/// <summary>Runs without a sound device, as most machines that run tests have none.</summary>
public sealed class SoundSourceTests : EngineTest
{
    private readonly SoundSource source = new() { Clip = new Beep() };

    [Fact]
    public void A_sound_ends_on_time()
    {
        source.Play();
        Frames(60, 0.0625);
        Assert.True(source.IsPlaying);

        Frames(6, 0.0625);
        Assert.False(source.IsPlaying);
        Frames(6, 0.0625);
        Assert.Equal(0, SoundOutput.Count);
    }

    [Fact]
    public void A_paused_sound_can_be_resumed_and_a_stopped_one_has_ended()
    {
        source.Play();
        source.Pause();
        Frames(100, 0.0625);
        Assert.True(source.IsPlaying);

        source.Resume();
        Frames(60, 0.0625);
        Assert.True(source.IsPlaying);

        source.Stop();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Pausing_all_sounds_includes_new_ones()
    {
        SoundOutput.Paused = true;
        source.Play();
        Frames(100, 0.0625);
        Assert.True(source.IsPlaying);

        SoundOutput.Paused = false;
        Frames(66, 0.0625);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_looped_sound_plays_until_it_is_stopped()
    {
        source.Loop = true;
        source.Play();
        Frames(200, 0.0625);
        Assert.True(source.IsPlaying);

        source.Stop();
        Assert.False(source.IsPlaying);
    }

    /// <summary>A sound of four seconds.</summary>
    private sealed class Beep() : SoundClip("Beep")
    {
        public override double Duration => 4;

        internal override ISamples Open() => throw new InvalidOperationException("nobody listens");
    }
}
