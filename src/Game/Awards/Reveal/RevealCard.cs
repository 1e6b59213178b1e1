using Engine.Animation;

namespace Game;

/// <summary>
/// One reward on the reveal screen. It is ready before it is seen: first its stage makes the room, then it lands.
/// </summary>
public abstract class RevealCard : Component
{
    /// <summary>The clip in which something precious is seen alone, before it takes its place among its figures.</summary>
    private const string Descend = "descend";

    /// <summary>Real seconds in which nobody talks into the joy.</summary>
    private const double JustLandedSeconds = 1.6;

    private int landedFrame;
    private double landedAt;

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

    /// <summary>Nobody should tap away what he hasn't seen, and nothing precious before he can wear it.</summary>
    public bool IsLanding => Time.Frame <= landedFrame + 1 || Movement?.State == Descend;

    public bool IsJustLanded => HasLanded && Time.Real < landedAt + JustLandedSeconds;

    private Animator? Movement => content.Get<Animator>();

    public void Land()
    {
        if (HasLanded) return;
        (landedFrame, landedAt) = (Time.Frame, Time.Real);
        Movement?.Opening = IsPrecious ? Descend : "land";
        content.Active = true;
        OnLand();
    }

    /// <summary>Ends its landing.</summary>
    public void FinishLanding()
    {
        if (Time.Frame > landedFrame + 1) Movement?.Play("still");
    }

    /// <summary>The player has seen enough.</summary>
    public virtual void onNextButtonClick()
    {
        Announce(PopupStates.Close);
        Node.Destroy();
        onNextAction?.Invoke();
    }

    protected virtual void OnLand() { }

    protected override void OnStart() => Announce(PopupStates.Show);

    private void Announce(PopupStates state) =>
        EventManager.TriggerEvent("onPopupOpen", new PopupEventParam { state = state, popup = Node, isScreen = true });
}
