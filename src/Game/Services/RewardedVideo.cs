using Engine.Animation;
using Engine.Sound;

namespace Game;

/// <summary>
/// A little play in the lab's theatre, another one each time. Each is a layout with its clip "play", whose events give
/// the actors their cues: "at 2.4 Hero strike" triggers a clip, "at 0 Hero walk=1" sets a number.
/// </summary>
public class RewardedVideo : Component
{
    private const int Lamps = 10;

    private static readonly string[] Plays = ["Barbell", "Button", "Dance", "Party"];

    private static int last = Random.Shared.Next(Plays.Length);

    public Node stage = null!;
    public Node theatre = null!;
    public Node lamps = null!;
    public Template lamp = null!;

    private Animator? play;
    private SoundSource? music;
    private float seconds;
    private bool watched;

    public Signal<AdsStates> State { get; } = new();

    /// <summary>The play to be shown; one that the player hasn't just seen if none is named.</summary>
    public string Play { get; set; } = "";

    /// <summary>Before its end this is without the reward.</summary>
    public void Close()
    {
        Node.Destroy();
        State.Invoke(AdsStates.close);
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < Lamps; i++) lamp.Create(lamps);
        theatre.Get<Animator>()?.Event.Add(SoundManager.PlayCue);
        theatre.Get<Animator>()?.Event.Add(told =>
        {
            if (told.Name == "closed") Close();
        });
    }

    protected override void OnStart()
    {
        if (Play.Length == 0) Play = Plays[last = (last + Random.Shared.Next(1, Plays.Length)) % Plays.Length];
        play = Layouts.Find("Services/Video/" + Play)?.Create(stage).Get<Animator>();
        play?.Event.Add(SoundManager.PlayCue);
        play?.Event.Add(GiveCue);
        if (SoundManager.Instance is { } sounds && sounds.isMusicOn()) music = sounds.CreateClip("Music/Music_Theatre");
        music?.Volume = Const.MUSIC_VOLUME;
        music?.Play();
        State.Invoke(AdsStates.open);
        State.Invoke(AdsStates.start_show);
    }

    protected override void OnUpdate()
    {
        play?.Speed = GameLoop.IsPaused ? 0 : 1;
        if (watched || play == null) return;
        seconds += Time.RealDelta * play.Speed;
        var lit = (int)(seconds / play.Length * Lamps);
        for (var i = 0; i < Lamps; i++) lamps.Children[i].Children[0].Active = i < lit;
        if (seconds >= play.Length) Finish();
    }

    protected override void OnDestroy() => music?.Stop();

    private void Finish()
    {
        watched = true;
        State.Invoke(AdsStates.finish_show);
        State.Invoke(AdsStates.reward);
        theatre.Get<Animator>()?.Play("end");
    }

    private void GiveCue(ClipEvent cue)
    {
        if (stage.Find(cue.Name)?.FindBelow<Animator>() is not { } actor) return;
        if (cue.Text.Split('=') is [var number, var value]) actor.Set(number, float.Parse(value));
        else actor.Trigger(cue.Text);
    }
}
