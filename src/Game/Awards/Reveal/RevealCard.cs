using Engine.Animation;

namespace Game;

/// <summary>
/// One reward on the reveal screen. It is ready before it is seen: first its stage makes the room, then it lands.
/// </summary>
public abstract class RevealCard : Component
{
    /// <summary>Seconds in which a tap is for the landing of something precious, and not yet for what comes after it.</summary>
    private const double LandingTime = 0.35;

    private double landed;

    /// <summary>All that is to be seen of it, hidden until it lands.</summary>
    public Node content = null!;

    /// <summary>Runs when the card has gone.</summary>
    public Action? onNextAction;

    /// <summary>The rarity whose stage it stands on; without one it stands among treasures.</summary>
    public abstract string StageRarity { get; }

    public bool HasLanded => content.Active;

    /// <summary>It comes in a burst of light.</summary>
    public virtual bool IsRare => Misc.getRarityIdx(StageRarity) >= Misc.getRarityIdx("rare");

    public bool IsPrecious => Misc.getRarityIdx(StageRarity) >= Misc.getRarityIdx("epic");

    /// <summary>Nobody should tap away an epic thing that he hasn't seen.</summary>
    public bool IsLanding => IsPrecious && Time.Real < landed + LandingTime;

    public void Land()
    {
        if (HasLanded) return;
        landed = Time.Real;
        content.Get<Animator>()?.Opening = IsPrecious ? "descend" : "land";
        content.Active = true;
        OnLand();
    }

    /// <summary>The player has seen enough.</summary>
    public virtual void onNextButtonClick()
    {
        Announce(PopupStates.Close);
        Node.Destroy();
        onNextAction?.Invoke();
    }

    protected virtual void OnLand() => SoundManager.Instance?.Play("Item_get");

    protected override void OnStart() => Announce(PopupStates.Show);

    private void Announce(PopupStates state) =>
        EventManager.TriggerEvent("onPopupOpen", new PopupEventParam { state = state, popup = Node, isScreen = true });
}
