using Engine.Animation;

namespace Game;

/// <summary>Sends the events of the animation on the same node to all listeners of "battleEvent".</summary>
public class AnimEvents : Component
{
    protected override void OnCreate() => Node.Get<Animator>()?.Event.Add(Forward);

    private void Forward(ClipEvent animationEvent) => EventManager.TriggerEvent("battleEvent", new AnimationEventParam
    {
        name = animationEvent.Name,
        value_str = animationEvent.Text,
        value_f = animationEvent.Number,
        sender = Node,
    });
}

/// <summary>"battleEvent": an animation has reached a named point.</summary>
public class AnimationEventParam : ISimpleEventParam
{
    public string name = "";
    public string value_str = "";
    public float value_f;
    public int value;
    public int value_old;
    public object? obj;

    /// <summary>The node whose animation it is.</summary>
    public Node? sender;
}
