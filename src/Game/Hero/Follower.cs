namespace Game;

/// <summary>Keeps its node at the position of another one, but not at its rotation and scale.</summary>
public class Follower : Component
{
    public Node Target = null!;

    protected override void OnUpdate()
    {
        if (Target.Exists)
            Node.WorldPosition = Target.WorldPosition;
    }
}
