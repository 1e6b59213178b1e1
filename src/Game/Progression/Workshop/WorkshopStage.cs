using Engine.Animation;

namespace Game;

/// <summary>
/// The smith and what he works at: the anvil with the player's thing on it, the fridge in which items are baked, the washing
/// machine that melts. An answer is known before it is seen: what it brings is shown when the hammer has fallen, or as soon
/// as the player taps.
/// </summary>
public class WorkshopStage : Component
{
    /// <summary>He is drawn for a place of this width.</summary>
    private const float DrawnFor = 430;

    private Action? result;

    /// <summary>All that stands on the ground.</summary>
    public Animator scene = null!;

    public Animator smith = null!;
    public Node anvil = null!;
    public ItemSlot thing = null!;
    public Animator fridge = null!;
    public Animator washer = null!;

    /// <summary>What the work has brought: "+35", or "−7".</summary>
    public Label gainText = null!;

    public Node bubble = null!;
    public LocalizedText bubbleText = null!;

    /// <summary>Somebody waits for what the hammer brings.</summary>
    public bool IsBusy => result != null;

    /// <summary>The thing that lies on the anvil, as the action shows it in the cell.</summary>
    public void ShowThing(Action<ItemSlot>? show)
    {
        SetPlace(anvil);
        thing.Node.Active = show != null;
        show?.Invoke(thing);
        thing.isNew = false;
    }

    /// <summary>The machine of a job: cold, at work or done.</summary>
    public void ShowMachine(Animator machine, JobState state)
    {
        SetPlace(machine.Node);
        machine.Set("state", (int)state);
    }

    /// <summary>A blow with the hammer.</summary>
    public void Strike(string gain, Action show) => Begin("strike", "hammer", gain, show);

    /// <summary>The thing is thrown into the air, and comes down as chance will have it.</summary>
    public void Toss(int gain, Action show) =>
        Begin("toss", "juggle", gain switch { 0 => "", > 0 => $"+{gain}", _ => $"−{-gain}" }, show);

    /// <summary>He shows what he thinks of the result, or says it.</summary>
    public void React(string move, string text)
    {
        if (move.Length > 0) smith.Trigger(move);
        Say(text);
    }

    public void Say(string text)
    {
        bubble.Active = false;
        bubbleText.setKey("Popup.Workshop.Smith_" + text);
        bubble.Active = true;
    }

    /// <summary>A tap brings on what is still to come, and else only disturbs him.</summary>
    public void Poke()
    {
        if (IsBusy) Skip();
        else React("sigh", "poke");
    }

    /// <summary>Shows at once what was still to come.</summary>
    public void Skip()
    {
        if (result == null) return;
        scene.Play("rest");
        smith.Play("idle");
        ShowResult();
    }

    protected override void OnCreate()
    {
        smith.Event.Add(SoundManager.PlayCue);
        scene.Event.Add(told =>
        {
            if (told.Name == "result") ShowResult();
        });
    }

    protected override void OnUpdate() => scene.Node.Scale = Math.Clamp(Node.Width / DrawnFor, 0.9f, 1.35f);

    private void Begin(string clip, string move, string gain, Action show)
    {
        Skip();
        result = show;
        gainText.Text = gain;
        gainText.Color = Layouts.Color(gain.StartsWith('−') ? "loss" : "gain").Top;
        scene.Play(clip);
        smith.Trigger(move);
    }

    private void ShowResult()
    {
        var show = result;
        result = null;
        show?.Invoke();
    }

    private void SetPlace(Node place)
    {
        foreach (var other in new[] { anvil, fridge.Node, washer.Node }) other.Active = other == place;
        // A machine needs more room than the anvil.
        (smith.Node.X, smith.Node.Scale) = place == anvil ? (-66, 0.62f) : (-100, 0.52f);
    }
}

public enum JobState { Idle, Running, Done }
