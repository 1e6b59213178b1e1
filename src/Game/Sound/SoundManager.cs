using Engine.Animation;
using Engine.Sound;

namespace Game;

/// <summary>
/// Plays the effects and the one piece of music, as far as the player wants them. A sound that doesn't exist is silence.
/// </summary>
public class SoundManager : Component
{
    /// <summary>How much of the music is left while somebody speaks.</summary>
    private const float Background = 0.4f;

    /// <summary>Seconds of silence that are still part of a speech.</summary>
    private const double Breath = 0.5;

    private static readonly string Folder = Path.Combine(Content.Folder, "sounds");

    private readonly Dictionary<string, SoundClip> preloadedSounds = [];
    private bool sfxOn = true;
    private bool musicOn = true;
    private double speechEnd;

    public static SoundManager? Instance { get; private set; }

    /// <summary>The music plays on from scene to scene until another piece takes over.</summary>
    public static SoundSource? musicPlayer { get; private set; }

    /// <summary>Takes the player's wishes from his profile.</summary>
    public void Init()
    {
        SwitchSfx(AppData.profileData.profile.sfx);
        SwitchMusic(AppData.profileData.profile.music);
    }

    public bool isSfxOn() => sfxOn;

    public bool isMusicOn() => musicOn;

    /// <summary>Plays an effect. One that loops goes on until its source is stopped or its owner, or else the scene, is gone.</summary>
    public SoundSource? Play(string sndName, bool loop = false, Node? owner = null)
    {
        if (!sfxOn || CreateClip(sndName) is not { } source) return null;
        source.Loop = loop;
        if (loop) source.Owner = owner ?? Node;
        source.Play();
        return source;
    }

    /// <summary>Plays a syllable. The music steps back while somebody speaks.</summary>
    public void Speak(string sndName)
    {
        if (Play(sndName) != null) speechEnd = Time.Real + Breath;
    }

    /// <summary>Lets an animation be heard: add it to its events.</summary>
    public static void PlayCue(ClipEvent told)
    {
        if (told.Name == "playSound") Instance?.Play(told.Text.Split('|')[0]);
    }

    /// <summary>A source that is ready to play the sound.</summary>
    public SoundSource? CreateClip(string sndName) => Find(sndName) is { } clip ? new SoundSource { Clip = clip } : null;

    /// <summary>Makes this the music, from its start. While music is off it waits there.</summary>
    public void PlayMusic(string sndName, bool loop)
    {
        if (Find(sndName) is not { } clip) return;
        musicPlayer ??= new SoundSource { Volume = Const.MUSIC_VOLUME, Fade = 1 };
        musicPlayer.Clip = clip;
        musicPlayer.Loop = loop;
        musicPlayer.Play();
        if (!musicOn) musicPlayer.Pause();
    }

    public void pauseMusic() => musicPlayer?.Pause();

    public void resumeMusic()
    {
        if (musicOn) musicPlayer?.Resume();
    }

    public void stopMusic()
    {
        musicPlayer?.Stop();
        musicPlayer = null;
    }

    /// <summary>Makes the sounds of a battle ready before it begins.</summary>
    public void preloadGameSounds() => SoundClip.Prepare(Config.getPreloadedGameSouns().Select(Find).OfType<SoundClip>());

    protected override void OnCreate()
    {
        Instance = this;
        this.Listen<SoundStateEventParam>("onSoundState", onSoundState);
    }

    protected override void OnStart()
    {
        // Until the profile has come the device remembers what it said.
        var profile = AppData.profileData.profile;
        sfxOn = profile.sfx && LocalStorageController.settings.GetInt("SfxOff") == 0;
        musicOn = profile.music && LocalStorageController.settings.GetInt("MusicOff") == 0;
    }

    protected override void OnUpdate() => musicPlayer?.Volume = Const.MUSIC_VOLUME * (Time.Real < speechEnd ? Background : 1);

    protected override void OnEnable() => Button.AnyClick += PlayClick;

    protected override void OnDisable() => Button.AnyClick -= PlayClick;

    protected override void OnPause(bool paused) => SoundOutput.Paused = paused;

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }

    private void PlayClick(Button button) => Play(button.Sound);

    private SoundClip? Find(string name)
    {
        if (preloadedSounds.TryGetValue(name, out var known)) return known;
        if (SoundClip.Load(Folder, name) is { } clip) return preloadedSounds[name] = clip;
        return null;
    }

    private void onSoundState(SoundStateEventParam change)
    {
        if (change.type == "sfx") SwitchSfx(change.isOn);
        else if (change.type == "music") SwitchMusic(change.isOn);
    }

    private void SwitchSfx(bool isOn)
    {
        sfxOn = isOn;
        LocalStorageController.settings.Set("SfxOff", isOn ? 0 : 1);
    }

    private void SwitchMusic(bool isOn)
    {
        LocalStorageController.settings.Set("MusicOff", isOn ? 0 : 1);
        if (isOn == musicOn) return;
        musicOn = isOn;
        if (isOn) resumeMusic();
        else pauseMusic();
    }
}
