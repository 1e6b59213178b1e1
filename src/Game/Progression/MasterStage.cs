using Engine.Animation;

namespace Game;

/// <summary>
/// A master at his work, as the player sees it. An answer is known before it is seen: what it brings is shown when he has
/// done his part, or as soon as the player taps.
/// </summary>
public abstract class MasterStage : Component
{
    /// <summary>The height that he and what he says take at his drawn size.</summary>
    private const float HeightNeeded = 484;

    private static MasterStage? busy;

    private Action? result;

    /// <summary>All that stands on the ground.</summary>
    public Animator scene = null!;

    /// <summary>What the work has brought: "+35", or "−7".</summary>
    public Label gainText = null!;

    public Node bubble = null!;
    public LocalizedText bubbleText = null!;

    /// <summary>Somebody waits for what the work brings.</summary>
    public bool IsBusy => result != null;

    protected abstract Animator Master { get; }

    /// <summary>His sayings are texts that begin so.</summary>
    protected abstract string Sayings { get; }

    /// <summary>What he does when he is disturbed.</summary>
    protected abstract string Annoyed { get; }

    /// <summary>The width of the place that he is drawn for, and the largest size that suits him.</summary>
    protected abstract (float Width, float Largest) DrawnFor { get; }

    /// <summary>He shows what he thinks of the result, and says it.</summary>
    public void React(string move, string text)
    {
        if (move.Length > 0) Master.Trigger(move);
        Say(text);
    }

    public void Say(string text)
    {
        bubble.Active = false;
        bubbleText.setKey(Sayings + text);
        bubble.Active = true;
    }

    /// <summary>A tap brings on what is still to come, and else only disturbs him.</summary>
    public void Poke()
    {
        if (IsBusy) Skip();
        else React(Annoyed, "poke");
    }

    /// <summary>
    /// Shows what a master still works at, if any does. Only then does the player see what he has got, and what the next one
    /// costs.
    /// </summary>
    public static bool TryFinish()
    {
        if (busy is not { IsBusy: true, Working: true } master) return false;
        master.Skip();
        return true;
    }

    /// <summary>Shows at once what was still to come.</summary>
    public void Skip()
    {
        if (!IsBusy) return;
        scene.Play("rest");
        Master.Play("idle");
        ShowResult();
    }

    protected override void OnCreate()
    {
        Master.Event.Add(SoundManager.PlayCue);
        scene.Event.Add(told =>
        {
            if (told.Name == "result") ShowResult();
        });
    }

    protected override void OnUpdate() =>
        scene.Node.Scale = MathF.Min(Math.Clamp(Node.Width / DrawnFor.Width, 0.9f, DrawnFor.Largest), Node.Height / HeightNeeded);

    protected void Begin(string clip, Action show)
    {
        Skip();
        (result, busy) = (show, this);
        scene.Play(clip);
    }

    protected virtual void ShowResult()
    {
        var show = result;
        result = null;
        show?.Invoke();
        Pointer.Renew();
    }
}
