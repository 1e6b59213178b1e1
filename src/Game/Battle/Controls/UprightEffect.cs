namespace Game;

/// <summary>
/// An effect that leaves the limb it was hung on, and stands upright with the fighter himself or with the one whom he
/// strikes, whatever they do meanwhile.
/// </summary>
public class UprightEffect : Component
{
    public bool onTarget;

    private bool moved;

    protected override void OnEnable()
    {
        if (moved || Node.Above<PlayerController>() is not { } fighter) return;
        moved = true;
        ((onTarget ? fighter.target : fighter)?.character.slot("player_action_slot"))?.Add(Node);
    }
}
