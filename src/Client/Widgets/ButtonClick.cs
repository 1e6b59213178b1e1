using System.Numerics;

namespace Client;

/// <summary>Sends an event when something on a map or in a battle was tapped, even if it has moved on meanwhile.</summary>
public class ButtonClick : Touchable
{
    /// <summary>Units that the pointer may move on each axis between press and release.</summary>
    private const float MaxDistance = 50;

    private Vector2 startPosition;

    /// <summary>The node that the event names as tapped; this one if null.</summary>
    public Node? sender;

    public void onButtonClick(string btnName) =>
        EventManager.TriggerEvent("onMenuClick", new SimpleEventParam { name = btnName });

    protected override void OnPress(Vector2 at) => startPosition = at;

    protected override void OnRelease(Vector2 at, bool inside)
    {
        var distance = Vector2.Abs(at - startPosition);
        // If the pointer is still down, it wasn't released: the map has started to scroll.
        if (Pointer.IsDown || distance.X > MaxDistance || distance.Y > MaxDistance)
            return;
        EventManager.TriggerEvent("onElementClick", new ElementClickEventParam { sender = sender ?? Node });
    }
}
