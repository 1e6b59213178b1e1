using Engine;
using Engine.Animation;
using Game.Ui;

namespace Game.Battle;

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
