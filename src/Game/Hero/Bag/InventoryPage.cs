namespace Game;

/// <summary>The hero's bag. Its place on the hero screen is there; what it looks like follows.</summary>
public class InventoryPage : Component
{
    public void Init() { }

    public void DeInit() { }

    public void ShowArrowGuide() { }
}
