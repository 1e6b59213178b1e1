namespace Game;

/// <summary>On the effect of something that the player does: in how many parts it arrives, each told by its animation.</summary>
public class PlayerActionSettings : Component
{
    public int hitsCount = 1;
}
