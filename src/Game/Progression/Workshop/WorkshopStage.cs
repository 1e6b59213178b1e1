using Engine.Animation;

namespace Game;

/// <summary>
/// The smith and what he works at: the anvil with the player's thing on it, the fridge in which items are baked, the washing
/// machine that melts.
/// </summary>
public class WorkshopStage : MasterStage
{
    private Image? baked;

    public Animator smith = null!;
    public Node anvil = null!;
    public ItemSlot thing = null!;
    public Animator fridge = null!;
    public Animator washer = null!;
    public Template inOven = null!;

    protected override Animator Master => smith;

    protected override string Sayings => "Popup.Workshop.Smith_";

    protected override string Annoyed => "sigh";

    protected override (float Width, float Largest) DrawnFor => (430, 1.26f);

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

    /// <summary>An item in the oven: a shape before the fire, until it is done.</summary>
    public void ShowBaked(string item, JobState state)
    {
        baked ??= inOven.Create<Image>(fridge.Node.Find("body")!)!;
        AddressablesUtility.InstantiateSpriteAsync(baked, item);
        baked.Tint = Layouts.Color(state == JobState.Done ? "white" : "ink").Top;
        baked.Node.Active = state != JobState.Idle;
    }

    /// <summary>A blow with the hammer.</summary>
    public void Strike(string gain, Action show) => Begin("strike", "hammer", gain, show);

    /// <summary>The thing is thrown into the air, and comes down as chance will have it.</summary>
    public void Toss(int gain, string unit, Action show) =>
        Begin("toss", "juggle", gain == 0 ? "" : Misc.unitText($"{gain:+0;-0}", unit), show);

    private void Begin(string clip, string move, string gain, Action show)
    {
        Begin(clip, show);
        gainText.Text = gain;
        gainText.Color = Layouts.Color(gain.StartsWith('-') ? "loss" : "gain").Top;
        smith.Trigger(move);
    }

    private void SetPlace(Node place)
    {
        foreach (var other in new[] { anvil, fridge.Node, washer.Node }) other.Active = other == place;
        // A machine needs more room than the anvil.
        (smith.Node.X, smith.Node.Scale) = place == anvil ? (-66, 0.62f) : (-100, 0.52f);
    }
}

public enum JobState { Idle, Running, Done }
