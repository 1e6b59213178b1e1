using System.Numerics;

namespace Engine.Effects;

/// <summary>
/// The node on which the particles or the trail of another one stay: a stage, the content of a list, or the screen.
/// </summary>
internal static class Ground
{
    /// <returns>The ground, and the matrix that transforms the other node's coordinates to those of the ground.</returns>
    public static (Node Ground, Matrix3x2 Matrix) Find(Node node)
    {
        var (ground, matrix) = (node.Parent!, node.LocalMatrix);
        while (!ground.Clip && ground.Parent is { Clip: false } above)
        {
            matrix *= ground.LocalMatrix;
            ground = above;
        }
        return (ground, matrix);
    }
}
