namespace Game;

/// <summary>
/// On the effect of a player's action: the number of hits that it consists of. Its animation reports each one.
/// </summary>
public class PlayerActionSettings : Component
{
    public int hitsCount = 1;
}
