namespace Engine;

public enum ImageFit
{
    /// <summary>As large as fits, in its own shape.</summary>
    Contain,

    /// <summary>Covers the rectangle; what stands out is cut off.</summary>
    Cover,

    /// <summary>Takes the rectangle's shape.</summary>
    Stretch,
}
