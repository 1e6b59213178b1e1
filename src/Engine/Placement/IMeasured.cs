using System.Numerics;

namespace Engine;

/// <summary>A component that knows its node's preferred size, such as a text, a picture or a row.</summary>
public interface IMeasured
{
    /// <summary>The preferred size if at most <paramref name="width"/> is available.</summary>
    Vector2 Measure(float width);

    /// <summary>True if it can do with less than its preferred size.</summary>
    bool Shrinks => false;
}
