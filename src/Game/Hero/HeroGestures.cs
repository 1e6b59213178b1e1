using Engine.Animation;

namespace Game;

/// <summary>What a hero who stands about does by himself now and then, and when he is tapped.</summary>
public class HeroGestures
{
    private static readonly string[] tricks = ["lvl_up", "kick", "strike", "butt"];

    private static readonly string[] moments = ["scratch", "admire", "stretch", "toss", "tap_foot"];

    /// <summary>Seconds between them.</summary>
    private const int LeastRest = 11, MostRest = 20;

    private double nextMoment;
    private int tricksShown;

    public void ScheduleIdleGesture() => nextMoment = Time.Now + Random.Shared.Next(LeastRest, MostRest);

    /// <summary>In each frame.</summary>
    public void Update(Animator? hero)
    {
        if (Time.Now < nextMoment || hero is not { State: "idle", Node.IsResting: false }) return;
        ScheduleIdleGesture();
        hero.Trigger(moments[Random.Shared.Next(moments.Length)]);
    }

    /// <summary>One after the other.</summary>
    public void PlayNextTrick(Animator? hero) => hero?.Play(tricks[tricksShown++ % tricks.Length]);
}
