namespace Game;

/// <summary>Keeps its node where another one is, without turning or stretching with it.</summary>
public class Follower : Component
{
    public Node Target = null!;

    protected override void OnUpdate()
    {
        if (Target.Exists) Node.WorldPosition = Target.WorldPosition;
    }
}
