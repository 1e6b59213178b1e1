using System.Numerics;

namespace Engine;

/// <summary>A component that can take over a drag which began on something inside it, and turns of the wheel.</summary>
public interface IScrollable
{
    bool WantsDrag(Vector2 by);

    void BeginDrag();

    void Drag(Vector2 by);

    void EndDrag();

    /// <summary>Returns whether anything moved.</summary>
    bool Wheel(float notches);
}
