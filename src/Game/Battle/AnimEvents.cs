using Engine.Animation;

namespace Game;

/// <summary>Announces what the animation on the same node says as "battleEvent".</summary>
public class AnimEvents : Component
{
    protected override void OnCreate() => Node.Get<Animator>()?.Event.Add(happening => EventManager.TriggerEvent("battleEvent", new AnimationEventParam
    {
        name = happening.Name,
        value_str = happening.Text,
        value_f = happening.Number,
        sender = Node,
    }));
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

    /// <summary>Whose animation it is.</summary>
    public Node? sender;
}
