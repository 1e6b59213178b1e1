namespace Game;

/// <summary>A group of figures that is smaller where its parent is narrower than the group is.</summary>
public class Shrinking : Component
{
    protected override void OnUpdate() => Node.Scale = MathF.Min(1, Node.Parent!.Width / Node.Width);
}
