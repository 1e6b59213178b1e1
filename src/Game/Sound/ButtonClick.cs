using System.Numerics;

namespace Game;

/// <summary>Tells by an event that something on a map or in a battle was tapped. It may have moved on meanwhile.</summary>
public class ButtonClick : Touchable
{
    private const float LongestWay = 50;

    private Vector2 startPosition;

    /// <summary>What the event names as tapped; its own node if none is set.</summary>
    public Node? sender;

    public void onButtonClick(string btnName) => EventManager.TriggerEvent("onMenuClick", new SimpleEventParam { name = btnName });

    protected override void OnPress(Vector2 at) => startPosition = at;

    protected override void OnRelease(Vector2 at, bool inside)
    {
        var way = Vector2.Abs(at - startPosition);
        // While the pointer is held, it was not let go but taken over by the map's scrolling.
        if (Pointer.IsDown || way.X > LongestWay || way.Y > LongestWay) return;
        EventManager.TriggerEvent("onElementClick", new ElementClickEventParam { sender = sender ?? Node });
    }
}
