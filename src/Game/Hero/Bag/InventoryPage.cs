namespace Game;

/// <summary>The hero's bag. Its place on the hero screen is there; what it looks like follows.</summary>
public class InventoryPage : Component
{
    public void Init() { }

    public void DeInit() { }

    /// <summary>Whether there is anything to point at.</summary>
    public bool ShowArrowGuide() => false;
}
