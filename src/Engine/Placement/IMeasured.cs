using System.Numerics;

namespace Engine;

/// <summary>A component that knows how large its node would like to be (a text, a picture, a row).</summary>
public interface IMeasured
{
    /// <summary>The size wanted if at most <paramref name="width"/> is to be had.</summary>
    Vector2 Measure(float width);

    /// <summary>Whether it still works when it gets less than it wants.</summary>
    bool Shrinks => false;
}
