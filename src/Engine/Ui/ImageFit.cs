namespace Engine;

public enum ImageFit
{
    /// <summary>As large as possible within the rectangle, with unchanged proportions.</summary>
    Contain,

    /// <summary>Covers the rectangle with unchanged proportions. The parts outside are cut off.</summary>
    Cover,

    /// <summary>Stretched to the rectangle.</summary>
    Stretch,
}
