namespace Game;

/// <summary>
/// Moves an effect from the limb on which it was created to an upright node of the fighter, or of the opponent. There it
/// doesn't turn with their animations.
/// </summary>
public class UprightEffect : Component
{
    public bool onTarget;

    private bool moved;

    protected override void OnEnable()
    {
        if (moved || Node.FindAbove<PlayerController>() is not { } fighter)
            return;
        moved = true;
        ((onTarget ? fighter.target : fighter)?.character.slot("player_action_slot"))?.Add(Node);
    }
}
