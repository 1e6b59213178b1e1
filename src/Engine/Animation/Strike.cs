namespace Engine.Animation;

/// <summary>
/// How a clip that serves many moves is played for one of them: how often its repeated section comes, and how far
/// its "reach" goes, in units of the drawing.
/// </summary>
public readonly record struct Strike(int Hits = 1, float Reach = 0);
