namespace Engine.Animation;

/// <summary>
/// How a clip that several moves share is played for one of them: the number of hits, and the distance that its "reach" tracks
/// cover, in units of the drawing.
/// </summary>
public readonly record struct Strike(int Hits = 1, float Reach = 0);
