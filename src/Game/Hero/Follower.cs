namespace Game;

/// <summary>Keeps its node where another one is, without turning or stretching with it.</summary>
public class Follower : Component
{
    public Node Followed = null!;

    protected override void OnUpdate()
    {
        if (Followed.Exists) Node.WorldPosition = Followed.WorldPosition;
    }
}
